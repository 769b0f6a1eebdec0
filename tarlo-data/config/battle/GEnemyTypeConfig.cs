namespace TarloData;

/// <summary>A kind of monster, from the common one to the chest.</summary>
[Table(120, TableKind.Array)]
public partial class GEnemyTypeConfig : BaseConfig
{
    public int id;
    [Unread] public string name = "";
    [Unread] public string describe = "";
    [Unread] public string iconUrl = "";
    [Unread] public int count;
    /// <summary>Skills it gets of its species'.</summary>
    [Within(1, 3)] public int skillNum;
    /// <summary>[lowest, highest] rarity.</summary>
    [Range, Within(1, 7)] public int[] rareScope = [];
    /// <summary>The frame of its card; none for the common one.</summary>
    [Picture(Optional = true)] public string specialBoardMain = "";
    /// <summary>Lies over the sprite.</summary>
    [Picture(Optional = true)] public string specialBoardBottom = "";
    /// <summary>[attribute, factor].</summary>
    [RowOf<GAttributeConfig>] public float[][] attributeRatioArr = [];
    [Unread] public float attributeRaiseRate;
    /// <summary>Multiplies the healing it receives.</summary>
    [AboveZero] public float cureRate;
    /// <summary>Elite and chest: [first chance, step, highest chance] of appearing in a room.</summary>
    public float[] param = [];
}
