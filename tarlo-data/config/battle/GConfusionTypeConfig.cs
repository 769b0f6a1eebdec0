namespace TarloData;

/// <summary>Carried in the file, used by nothing.</summary>
[Table(165, TableKind.Array)]
public partial class GConfusionTypeConfig : BaseConfig
{
    public int id;
    [Unread] public string name = "";
    [Unread] public string describe = "";
    [Unread, Picture(ResourceId = true)] public string iconUrl = "";
    [Unread] public int param;
}
