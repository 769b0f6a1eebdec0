namespace TarloData;

/// <summary>A teaching page.</summary>
[Table(145), Saved(nameof(describe))]
public partial class GTeachConfig : BaseConfig
{
    /// <summary><see cref="GTeachPointType"/>.</summary>
    public int id;
    [Unread] public string name = "";
    [Text] public string describe = "";
    [Picture] public string ImgUrl = "";
    /// <summary>0: every new player has it.</summary>
    [Within(0, 1)] public int isLock;
    [Text] public string text = "";
}
