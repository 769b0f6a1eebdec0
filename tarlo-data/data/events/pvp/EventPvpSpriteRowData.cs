namespace TarloData;

/// <summary>The player set a PvP sprite's row.</summary>
[SysEventData(10156)]
public partial class EventPvpSpriteRowData
{
    [Kept] public long spriteSerialId;
    [Kept] public int row;
}
