namespace TarloData;

/// <summary>A cell moves to a new state.</summary>
[SysEventData(10092)]
public partial class EventUpdateDispatchCellData
{
    public long cellSerialID;
    public int state;
}
