namespace TarloData;

/// <summary>The player selected a sprite in the sprite grid.</summary>
[SysEventData(10088)]
public partial class EventSpriteSelectData
{
    public long spriteSerialId;
    public SpriteData? selectSpriteData;
}
