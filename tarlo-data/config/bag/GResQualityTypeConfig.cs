namespace TarloData;

/// <summary>How precious a resource or item is.</summary>
[Table(156, TableKind.Array)]
public partial class GResQualityTypeConfig : BaseConfig
{
    public int id;
    [Unread] public string name = "";
    [Text] public string describe = "";
    [Picture(ResourceId = true)] public string boardUrl = "";
}
