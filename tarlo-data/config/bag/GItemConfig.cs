namespace TarloData;

/// <summary>Something that turns into other things when it is granted.</summary>
[Table(121), Saved(nameof(name))]
public partial class GItemConfig : BaseConfig
{
    public int key;
    /// <summary>1 anima and 2 a sprite of an element, 3 a stone of a shape, 4 gold, 5 energy.</summary>
    [Within(1, 5)] public int type;
    /// <summary>The element, the shape or the amount.</summary>
    [AboveZero] public int param;
    [Text] public string name = "";
    [RowOf<GResQualityTypeConfig>] public int qualityType;
    [Unread] public string quality = "";
    [Text] public string describe = "";
    [Picture(ResourceId = true)] public string iconUrl = "";
}
