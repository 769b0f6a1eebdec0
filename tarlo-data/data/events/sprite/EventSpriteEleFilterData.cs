namespace TarloData;

/// <summary>The element filter of a sprite list changed.</summary>
[SysEventData(10130)]
public partial class EventSpriteEleFilterData
{
    public int eleType;
    public int openType;
}
