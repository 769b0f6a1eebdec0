namespace TarloData;

/// <summary>A place of an area: its monsters, blessings and challenges.</summary>
[Table(107), Saved(nameof(name))]
public partial class GAdventurePlaceConfig : BaseConfig
{
    /// <summary>The tutorial's place; it has its area's number.</summary>
    public const int TUTORIAL = GAdventureAreaConfig.TUTORIAL;

    public int key;
    [Text] public string name = "";
    [RowOf<GAdventureAreaConfig>] public int area;
    /// <summary>The species that monsters are drawn from.</summary>
    [RowOf<GSpriteInfoConfig>, Count(2, 99)] public int[] spriteId = [];
    /// <summary>[element, weight]. The place favours sprites of these elements.</summary>
    [RowOf<GElementTypeConfig>, Weight, Count(3)] public int[][] blessingWeight = [];
    [RowOf<GAdventureChallengeConfig>] public int[] enemyAbility = [];
    [Picture(ResourceId = true)] public string icon = "";
    [Text] public string desc = "";
    /// <summary>Battlegrounds, a new one for each room.</summary>
    [Picture(Bare = true, Package = ""), Count(2, 99)] public string[] backName = [];
}
