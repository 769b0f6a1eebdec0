namespace TarloData;

/// <summary>A sprite rests. Nothing sends it.</summary>
[SysEventData(10091)]
public partial class EventSpriteRestData
{
    public long spriteId;
    public int stateId;
    public int duration;
    public float value;
}
