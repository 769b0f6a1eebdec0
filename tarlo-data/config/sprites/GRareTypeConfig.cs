namespace TarloData;

/// <summary>A rarity, D to SSS.</summary>
[Table(123, TableKind.Array)]
public partial class GRareTypeConfig : BaseConfig
{
    public int id;
    [Text] public string name = "";
    [Unread] public string describe = "";
    [Picture(ResourceId = true)] public string iconUrl = "";
    /// <summary>Draw weight when a sprite is hatched.</summary>
    [Weight(Odd = true)] public int rareWeight;
    [Within(1, 7)] public int talentNum;
    /// <summary>Multiplies what a species gains by level.</summary>
    [AboveZero] public float spriteGrowRate;
    /// <summary>Multiplies a species' base life and attack.</summary>
    [AboveZero] public float spriteBaseRate;
    /// <summary>Anima that a released sprite leaves.</summary>
    public int abandonAnimaNum;
    /// <summary>What else a released sprite leaves: [resource, amount].</summary>
    [RowOf<GResConfig>(Optional = true)] public int[][] abandonResNum = [];
    /// <summary>Minutes that a dispatched sprite needs for a cell.</summary>
    [Within(1, 1439)] public int dispatchTime;
    /// <summary>Scrolls for one re-roll of the talents; read from S on.</summary>
    public int scrollNum;
    /// <summary>Hearts for a promotion; read below S.</summary>
    public int heartNum;
    /// <summary>Chance as the outcome of a promotion; whole hundredths of it are its weight.</summary>
    public float heartRate;
    [Picture(ResourceId = true, Optional = true)] public string eggOpenTip = "";
    /// <summary>Eggs of one element after which this rarity is certain.</summary>
    public int baseCount;
    [Picture(ResourceId = true, Optional = true)] public string baseCountIcon = "";
    [Picture(ResourceId = true, Optional = true)] public string baseCountLightIcon = "";
}
