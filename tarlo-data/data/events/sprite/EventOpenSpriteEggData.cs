namespace TarloData;

/// <summary>Asks to hatch one sprite egg.</summary>
[SysEventData(10057)]
public partial class EventOpenSpriteEggData
{
    public int spriteEggID;
    [Answer] public SpriteData? resultSpriteData;
    [Answer] public SpriteData? randomSpriteData;
}
