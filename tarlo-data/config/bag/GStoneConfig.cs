namespace TarloData;

/// <summary>A kind of spirit stone.</summary>
[Table(132), Saved(nameof(name))]
public partial class GStoneConfig : BaseConfig
{
    public int id;
    [Text] public string name = "";
    [Unread] public string desc = "";
    /// <summary>The shapes that stones of this kind have. Two of them on one plate give the set bonus.</summary>
    [RowOf<GStoneShapeConfig>] public int[] shape = [];
    /// <summary>A stone's first secondary attribute is one of these.</summary>
    [Within(4, 9), Count(1, 6)] public int[] secondaryAttributeType = [];
    /// <summary>The set bonus.</summary>
    [RowOf<GBattleAbilityConfig>] public int abilityId;
    [Text] public string abilitydescribe = "";
    [Picture(ResourceId = true)] public string commonIcon = "";
    /// <summary>By quality.</summary>
    [Picture, Count(5)] public string[] icon = [];
}
