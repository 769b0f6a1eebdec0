namespace TarloData;

/// <summary>Asks to release one sprite for its release rewards.</summary>
[SysEventData(10043)]
public partial class EventSpriteReleaseData
{
    public long spriteSerialId;
    public int eleType;
}
