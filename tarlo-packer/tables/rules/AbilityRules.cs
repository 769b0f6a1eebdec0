/*
 * Checks the battle ability table and the tables of its conditions and results. checkAbilities
 * gives Rules one callback per table, and a callback returns the text of a fault, or null if it
 * finds none. An ability row goes through findAbilityFault, which tests timings, then conditions,
 * then results, and stops at the first fault. The last two steps look up linked rows by id and
 * compare timings through actsOnlyAt.
 */
using Battle;
using TarloData;

namespace Tarlo.Packer.Tables;

/// <summary>Abilities are built from timings, conditions and results; one wrong pair breaks a battle.</summary>
public static partial class TableRules
{
    /// <summary>The type of abilities that act all the time.</summary>
    private const int _lasts = 2;
    /// <summary>
    /// Splits the condition types by number: from here up they count as conditions on the skill,
    /// below it they can be conditions on the target. The order of the numbers therefore matters.
    /// </summary>
    private const int _firstSkillCondition = EnumAbilityConditionType.skillCfgID;

    private static void checkAbilities(Rules rules)
    {
        rules.each<GBattleAbilityConfig>(findAbilityFault);
        rules.each<GBattleAbilityConditionConfig>(row =>
        {
            if (AbilityProcess.findCondition(row.conditiontype) is not { } condition)
                return $"conditiontype: no condition has the number {row.conditiontype}; see EnumAbilityConditionType, and AbilityProcess for what each does";
            if (row.typeparameter.Length < condition.parameterCount)
                return $"typeparameter: this condition needs {condition.parameterCount} or more numbers, parted by \";\"";
            return null;
        });
        rules.each<GBattleAbilityResultConfig>(row =>
        {
            if (AbilityProcess.findResult(row.type) is not { } result)
                return "type: no rule carries out this result";
            return result.findFault(row.parameterArr) is { } fault ? "parameterArr: " + fault : null;
        });
    }

    private static string? findAbilityFault(GBattleAbilityConfig ability)
    {
        // In this pattern "and" binds tighter than "or": the range from spellSkill to
        // elementChange is accepted, and afterSkillDPH besides. An empty timingArr passes.
        if (ability.timingArr.Any(timing => timing is not (>= EnumAbilityTiming.spellSkill and <= EnumAbilityTiming.elementChange or EnumAbilityTiming.afterSkillDPH)))
            return "timingArr: there is no such timing";
        return findConditionFault(ability) ?? findResultFault(ability);
    }

    /// <summary>A condition can only ask for what is known at that moment.</summary>
    private static string? findConditionFault(GBattleAbilityConfig ability)
    {
        var conditions = ability.conditionArr.Select(id => GBattleAbilityConditionConfig.getG(id)!).ToList();
        bool onSkill = conditions.Exists(row => row.conditiontype >= _firstSkillCondition);
        // The list pattern wants a first number other than 1: [2, 50] makes a condition on the
        // target, while [1, 50] and an empty list don't.
        bool onTarget = conditions.Exists(row => row.conditiontype < _firstSkillCondition && row.typeparameter is [not 1, ..]);
        if (onSkill && !actsOnlyAt(ability, EnumAbilityTiming.spellSkill, EnumAbilityTiming.selectedTarget, EnumAbilityTiming.afterSkillDPH))
            return "conditionArr: conditions on the skill need the timings 1, 2 or 21";
        // Narrower than the check on the skill: timings [1, 21] pass there but fail here, because
        // of the 1.
        if (onTarget && !actsOnlyAt(ability, EnumAbilityTiming.selectedTarget, EnumAbilityTiming.afterSkillDPH))
            return "conditionArr: conditions on the target need the timings 2 or 21";
        return null;
    }

    private static string? findResultFault(GBattleAbilityConfig ability)
    {
        int[] results = [.. ability.resultArr.Select(id => GBattleAbilityResultConfig.getG(id)!.type)];
        bool changesHit = results.Any(type => type <= EnumAbilityResultType.skillCirt);
        bool changesSkill = results.Any(type => type is >= EnumAbilityResultType.replaceSkillBuff and <= EnumAbilityResultType.addSkillSpacial);
        // Two truths are compared for each result: "is 201" must equal "the ability lasts". Type 2
        // with [201] fits, type 2 with [201, 5] doesn't, nor does another type with [201].
        bool fitsLasting = results.All(type => type == EnumAbilityResultType.unitAttrChange == (ability.type == _lasts));
        if (changesHit && !actsOnlyAt(ability, EnumAbilityTiming.spellSkill, EnumAbilityTiming.selectedTarget))
            return "resultArr: results 1 to 3 need the timings 1 or 2";
        if (changesSkill && !actsOnlyAt(ability, EnumAbilityTiming.spellSkill))
            return "resultArr: results 5 to 7 need the timing 1";
        // A triggered ability with result 201 fails fitsLasting, so growsEachRound gets the last
        // word on it.
        if (!fitsLasting && !growsEachRound(ability, results))
            return "resultArr: type 2 goes with result 201 and nothing else";
        if (results.Contains(EnumAbilityResultType.generateState) && ability.timingArr.Contains(EnumAbilityTiming.stateChange))
            return "resultArr: a state that gives a state never ends";
        return null;
    }

    /// <summary>
    /// Each timing of the ability must be among those given; one outside is enough to fail. No
    /// timings at all count as a pass.
    /// </summary>
    private static bool actsOnlyAt(GBattleAbilityConfig ability, params int[] timings) => ability.timingArr.All(timings.Contains);

    /// <summary>What a trigger adds is never taken back, so only rounds may bring it.</summary>
    private static bool growsEachRound(GBattleAbilityConfig ability, int[] results) =>
        ability.type != _lasts && ability.timingArr is [EnumAbilityTiming.roundStart] && results.All(type => type == EnumAbilityResultType.unitAttrChange);
}
