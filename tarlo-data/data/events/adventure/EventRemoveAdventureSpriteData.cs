namespace TarloData;

/// <summary>A sprite leaves its team slot.</summary>
[SysEventData(10012)]
public partial class EventRemoveAdventureSpriteData
{
    public long spriteSerialID;
    public int battleMode;
}
