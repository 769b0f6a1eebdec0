namespace TarloData;

/// <summary>A sprite joins the player's collection.</summary>
[SysEventData(10070)]
public partial class EventAddSpriteData
{
    public SpriteData? spriteData;
}
