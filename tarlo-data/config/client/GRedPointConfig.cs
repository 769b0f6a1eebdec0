namespace TarloData;

/// <summary>A badge. It shows while one of those below it does.</summary>
[Table(152, TableKind.Array)]
public partial class GRedPointConfig : BaseConfig
{
    public int id;
    [Unread] public string name = "";
    [Unread] public string describe = "";
    /// <summary>0 for none.</summary>
    [RowOf<GRedPointConfig>(Optional = true)] public int parentID;
}
