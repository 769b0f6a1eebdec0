namespace TarloData;

/// <summary>After a rewarded advertisement a sprite is sent to a cell and the cell is finished at once.</summary>
[SysEventData(10117)]
public partial class EventQuickDispatchByAdData
{
    public long cellSerialID;
    public long spriteSerialID;
}
