namespace TarloData;

/// <summary>A function of the game that opens at an adventure level.</summary>
[Table(147, TableKind.Array)]
public partial class GLockTypeConfig : BaseConfig
{
    public int id;
    [Unread] public string name = "";
    [Unread] public string describe = "";
    [Unread, Picture(ResourceId = true)] public string iconUrl = "";
    /// <summary>1: opens at level <see cref="param"/>. Anything else stays closed.</summary>
    [Within(1, 2)] public int type;
    public int param;
}
