namespace TarloData;

/// <summary>Carried in the file, used by nothing.</summary>
[Table(116)]
public partial class GClientPlatformTypeConfig : BaseConfig
{
    public int id;
    [Unread] public string name = "";
}
