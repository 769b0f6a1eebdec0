namespace TarloData;

/// <summary>A team sprite's starting row is set.</summary>
[SysEventData(10052)]
public partial class EventAdventureSpriteRowData
{
    public long spriteSerialId;
    public int row;
}
