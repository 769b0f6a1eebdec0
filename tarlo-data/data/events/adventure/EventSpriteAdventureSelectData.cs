namespace TarloData;

/// <summary>A sprite chosen or unchosen for an adventure. Nothing sends it.</summary>
[SysEventData(10047)]
public partial class EventSpriteAdventureSelectData
{
    public long spriteSerialId;
    public bool select = true;
}
