namespace TarloData;

/// <summary>Carried in the file, used by nothing.</summary>
[Table(166)]
public partial class GActivityRouletteConfig : BaseConfig
{
    public int key;
    [Unread] public int res;
    [Unread, Picture(ResourceId = true)] public string resUrl = "";
    [Unread] public int weight;
}
