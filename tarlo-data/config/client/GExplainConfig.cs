namespace TarloData;

/// <summary>A section of a help board.</summary>
[Table(163)]
public partial class GExplainConfig : BaseConfig
{
    public int key;
    /// <summary>The board that it belongs to.</summary>
    [AboveZero] public int type;
    [Text] public string title = "";
    /// <summary>Lines, parted by "|".</summary>
    [Text] public string content = "";
}
