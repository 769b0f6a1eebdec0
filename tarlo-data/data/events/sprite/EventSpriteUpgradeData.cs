namespace TarloData;

/// <summary>Asks to raise a sprite's level by one.</summary>
[SysEventData(10021)]
public partial class EventSpriteUpgradeData
{
    public long spriteSerialId;
    public bool promote;
}
