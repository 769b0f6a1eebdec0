namespace TarloData;

/// <summary>A special move that a skill can carry.</summary>
[Table(125, TableKind.Array)]
public partial class GSpecialTypeConfig : BaseConfig
{
    public int id;
    [Unread] public string name = "";
    [Text] public string describe = "";
}
