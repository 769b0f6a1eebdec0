namespace TarloData;

/// <summary>A size of places: 1 small, 2 medium, 3 large.</summary>
[Table(108)]
public partial class GAdventurePlaceSizeConfig : BaseConfig
{
    public int key;
    [Weight] public int weight;
    /// <summary>Finished adventures after which places of this size are offered.</summary>
    public int finishCount;
    [Unread] public int spriteNum;
    [AboveZero] public int roomNum;
    /// <summary>Energy for a run.</summary>
    [AboveZero] public int power;
    [AboveZero] public float areaExpRate;
    [AboveZero] public float advExpRate;
    [Picture(ResourceId = true)] public string arrowUrl = "";
    [Picture(ResourceId = true)] public string arrowGameLevelingUrl = "";
    [Picture(ResourceId = true)] public string arrowGameLevelingProgressUrl = "";
}
