namespace TarloData;

/// <summary>Sets a stone into a slot of a sprite's stone plate, or takes it off.</summary>
[SysEventData(10061)]
public partial class EventStoneInlayData
{
    public int shape;
    public long stoneSerialId;
    public long oldStoneSerialId;
    public bool inlay;
    public long spriteSerialId;
}
