namespace TarloData;

/// <summary>After a rewarded advertisement, a freshly hatched sprite is swapped for the prepared alternative.</summary>
[SysEventData(10119)]
public partial class EventRefreshSpriteByAdData
{
    public SpriteData? spriteData;
    public SpriteData? newSpriteData;
}
