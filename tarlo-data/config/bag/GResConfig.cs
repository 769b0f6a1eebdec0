namespace TarloData;

/// <summary>A resource that is counted in the bag or spent.</summary>
[Table(124), Saved(nameof(name))]
public partial class GResConfig : BaseConfig
{
    public int key;
    /// <summary><see cref="EnumResType"/>.</summary>
    [AboveZero] public int type;
    /// <summary>Essences and eggs: the element. Animas: the element × 1000 + 1.</summary>
    public int param;
    [Text] public string name = "";
    /// <summary>Place in the bag.</summary>
    public int order;
    [Text] public string describe = "";
    [RowOf<GResQualityTypeConfig>] public int qualityType;
    [Picture(ResourceId = true)] public string iconUrl = "";
    /// <summary>Where to get it, a line each.</summary>
    [Text] public string[] getWayDescribe = [];
}
