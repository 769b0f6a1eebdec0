namespace TarloData;

/// <summary>A sound setting changed. Nothing sends it.</summary>
[SysEventData(10032)]
public partial class EventSettingSoundChangeData
{
    public int type;
    public int val;
}
