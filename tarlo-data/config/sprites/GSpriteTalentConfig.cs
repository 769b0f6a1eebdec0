namespace TarloData;

/// <summary>A talent. What it does at each level stands in <see cref="GSpriteTalentLevelConfig"/>.</summary>
[Table(128), Saved(nameof(name))]
public partial class GSpriteTalentConfig : BaseConfig
{
    public int key;
    [Text] public string name = "";
    /// <summary>1: raises an attribute. 2: gives the sprite an ability in battle.</summary>
    [Within(1, 2)] public int type;
    [Picture(ResourceId = true)] public string iconUrl = "";
    [Picture(ResourceId = true)] public string boardUrl = "";
}
