namespace TarloData;

/// <summary>A sprite takes the place of the sprite in an occupied team slot.</summary>
[SysEventData(10027)]
public partial class EventReplaceAdventureSpriteData
{
    public long oldSpriteSerialID;
    public long spriteSerialID;
    public int battleMode;
}
