namespace TarloData;

/// <summary>The player sends a sprite to a cell.</summary>
[SysEventData(10022)]
public partial class EventAddDispatchSpriteData
{
    public long cellSerialID;
    public long spriteSerialID;
}
