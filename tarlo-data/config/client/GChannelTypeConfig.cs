namespace TarloData;

/// <summary>Carried in the file, used by nothing.</summary>
[Table(115)]
public partial class GChannelTypeConfig : BaseConfig
{
    public string id = "";
    [Unread] public string name = "";
}
