namespace TarloData;

/// <summary>Asks to raise a sprite's rarity.</summary>
[SysEventData(10107)]
public partial class EventSpritePromotionData
{
    public long spriteSerialId;
}
