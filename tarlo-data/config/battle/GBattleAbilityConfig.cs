namespace TarloData;

/// <summary>A passive ability: at its timings, when its conditions hold, its results happen.</summary>
[Table(140)]
public partial class GBattleAbilityConfig : BaseConfig
{
    public int key;
    public string name = "";
    /// <summary>1: applies its results each time. 2: holds them while the conditions hold.</summary>
    [Within(1, 2)] public int type;
    /// <summary>1 casts, 2 target chosen, 3 round starts, 4 vitality, 5 place, 6 state, 7 element changed, 21 skill has struck.</summary>
    [Count(1, 8)] public int[] timingArr = [];
    [RowOf<GBattleAbilityConditionConfig>(Optional = true)] public int[] conditionArr = [];
    [RowOf<GBattleAbilityResultConfig>] public int[] resultArr = [];
    [Text] public string abilitydescribe = "";
}
