namespace TarloData;

/// <summary>Carried in the file, used by nothing.</summary>
[Table(171, TableKind.Array)]
public partial class GEmailAttachmentTypeConfig : BaseConfig
{
    public int id;
    [Unread] public string name = "";
    [Unread] public string describe = "";
}
