namespace TarloData;

/// <summary>An offer to watch a video.</summary>
[Table(158, TableKind.Array)]
public partial class GAdvertTypeConfig : BaseConfig
{
    public int id;
    [Text] public string name = "";
    [Text] public string describe = "";
    [Text] public string content = "";
    [Text(Optional = true)] public string tip = "";
    [Text] public string word = "";
    /// <summary>Text and button for players who can go without a video.</summary>
    [Text] public string noAdContent = "";
    [Text] public string noAdWord = "";
    /// <summary>Videos a day.</summary>
    [AboveZero] public int dayCount;
    public int param;
}
