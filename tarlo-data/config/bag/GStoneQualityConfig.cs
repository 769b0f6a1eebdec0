namespace TarloData;

/// <summary>A quality of stones.</summary>
[Table(134, TableKind.Array)]
public partial class GStoneQualityConfig : BaseConfig
{
    public int id;
    [Text] public string name = "";
    [Unread] public string describe = "";
    [Unread, Picture(ResourceId = true)] public string iconUrl = "";
    [AboveZero] public float mainAttributeRate;
    [Unread] public int secondaryAttributeNum;
    /// <summary>[least, most] of one draw for a secondary attribute.</summary>
    [Range, Hundredths] public float[] addRange = [];
    [AboveZero] public int maxEnhanceLevel;
    /// <summary>Draw weight in adventure rooms.</summary>
    [Weight] public int dropWeight;
    [Unread] public int confusionWeight;
    /// <summary>Draw weight of stones that items give.</summary>
    [Weight] public int itemWeight;
    /// <summary>An HTML colour without its "#".</summary>
    public string color = "";
    [Picture(ResourceId = true)] public string headlineIcon = "";
}
