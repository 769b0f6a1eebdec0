namespace TarloData;

/// <summary>A sprite marked as newly obtained has been seen, so its mark goes.</summary>
[SysEventData(10004)]
public partial class EventSelectNewSpriteData
{
    public long spriteSerialID;
}
