using Battle;
using TarloData;

namespace Tarlo.Packer.Tables;

/// <summary>Abilities are built from timings, conditions and results; one wrong pair breaks a battle.</summary>
public static partial class TableRules
{
    /// <summary>The type of abilities that act all the time.</summary>
    private const int _lasts = 2;
    private const int _firstSkillCondition = EnumAbilityConditionType.skillCfgID;

    private static void checkAbilities(Rules rules)
    {
        rules.each<GBattleAbilityConfig>(findAbilityFault);
        rules.each<GBattleAbilityConditionConfig>(row => AbilityProcess.findCondition(row.conditiontype) is not { } condition ? $"conditiontype: no condition has the number {row.conditiontype}; see EnumAbilityConditionType, and AbilityProcess for what each does"
            : row.typeparameter.Length < condition.parameterCount ? $"typeparameter: this condition needs {condition.parameterCount} or more numbers, parted by \";\""
            : null);
        rules.each<GBattleAbilityResultConfig>(row => AbilityProcess.findResult(row.type) is not { } result ? "type: no rule carries out this result"
            : result.findFault(row.parameterArr) is { } fault ? "parameterArr: " + fault
            : null);
    }

    private static string? findAbilityFault(GBattleAbilityConfig ability)
    {
        var conditions = ability.conditionArr.Select(id => GBattleAbilityConditionConfig.getG(id)!).ToList();
        var results = ability.resultArr.Select(id => GBattleAbilityResultConfig.getG(id)!).ToList();
        bool only(params int[] timings) => ability.timingArr.All(timings.Contains);
        return ability.timingArr.Any(timing => timing is not (>= EnumAbilityTiming.spellSkill and <= EnumAbilityTiming.elementChange or EnumAbilityTiming.afterSkillDPH)) ? "timingArr: there is no such timing"
            : conditions.Exists(row => row.conditiontype >= _firstSkillCondition) && !only(EnumAbilityTiming.spellSkill, EnumAbilityTiming.selectedTarget, EnumAbilityTiming.afterSkillDPH) ? "conditionArr: conditions on the skill need the timings 1, 2 or 21"
            : conditions.Exists(row => row.conditiontype < _firstSkillCondition && row.typeparameter is [not 1, ..]) && !only(EnumAbilityTiming.selectedTarget, EnumAbilityTiming.afterSkillDPH) ? "conditionArr: conditions on the target need the timings 2 or 21"
            : results.Exists(row => row.type <= EnumAbilityResultType.skillCirt) && !only(EnumAbilityTiming.spellSkill, EnumAbilityTiming.selectedTarget) ? "resultArr: results 1 to 3 need the timings 1 or 2"
            : results.Exists(row => row.type is >= EnumAbilityResultType.replaceSkillBuff and <= EnumAbilityResultType.addSkillSpacial) && !only(EnumAbilityTiming.spellSkill) ? "resultArr: results 5 to 7 need the timing 1"
            : results.Exists(row => row.type == EnumAbilityResultType.unitAttrChange != (ability.type == _lasts)) && !growsEachRound(ability, results) ? "resultArr: type 2 goes with result 201 and nothing else"
            : results.Exists(row => row.type == EnumAbilityResultType.generateState) && ability.timingArr.Contains(EnumAbilityTiming.stateChange) ? "resultArr: a state that gives a state never ends"
            : null;
    }

    /// <summary>What a trigger adds is never taken back, so only rounds may bring it.</summary>
    private static bool growsEachRound(GBattleAbilityConfig ability, List<GBattleAbilityResultConfig> results) =>
        ability.type != _lasts && ability.timingArr is [EnumAbilityTiming.roundStart] && results.TrueForAll(row => row.type == EnumAbilityResultType.unitAttrChange);
}
