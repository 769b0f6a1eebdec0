namespace TarloData;

/// <summary>A change of a sprite's effect. Nothing sends it.</summary>
[SysEventData(10044)]
public partial class EventSpriteEffectChangeData
{
    public long spriteSerialID;
    public int changeType;
    public int changeEffect;
}
