namespace TarloData;

/// <summary>Carried in the file, used by nothing.</summary>
[Table(136)]
public partial class GLanguageTypeConfig : BaseConfig
{
    public int id;
    [Unread] public string showText = "";
    [Unread] public bool disable;
}
