using TarloData;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    // Timings and results of abilities that go together; a wrong pair breaks a battle.
    private const int _casts = 1, _targetChosen = 2, _stateChanges = 6, _hasStruck = 21;
    private const int _lastingAbility = 2;

    private static void checkBattle(Rules rules)
    {
        rules.table<GAttributeConfig>(rules.rows<GAttributeConfig>().Count() == GAttributeType.size - 1, $"needs the attributes 1 to {GAttributeType.size - 1}");
        rules.each<GAttributeConfig>(row =>
            row.linkTargets.Any(target => GAttributeConfig.getG(target)!.linkType == row.linkType) ? "its target has links of its own: chains don't come off exactly"
            : row.linkType == EnumAttributeLinkType.other && row.id >= 10 ? "links to the other side start below attribute 10"
            : row.linkTargets.Length > 0 != row.linkType is EnumAttributeLinkType.own or EnumAttributeLinkType.other && row.linkTargets.Length == 0 ? "a link needs targets"
            : null);

        rules.each<GBattleSkillConfig>(row =>
        {
            bool hits = row.type == EnumSkillEffectType.hit;
            var rows = row.skillrange.Split('>', '&', '|');
            float buff = row.buffKey == 0 ? 0 : GBattleBuffConfig.getG(row.buffKey)!.value;
            return row.name.Length is < 2 or > 4 ? "the close-up has room for 2 to 4 characters"
                : row.skillposition.Distinct().Count() != row.skillposition.Length ? "a row stands twice in skillposition"
                : rows.Distinct().Count() != rows.Length || rows.Any(one => one is not ("1" or "2" or "3")) || row.skillrange.Where(c => !char.IsDigit(c)).Distinct().Count() > 1 ? "skillrange names different rows 1 to 3 with one kind of sign between them"
                : row.skilltarget != (hits ? 1 : 2) ? "a hit aims at the other side, a heal at the own"
                : hits && buff > 0 || !hits && buff < 0 ? "the buff goes to the targets: a debuff on attacks, a buff on heals"
                : row.specialArr.Any(special => special is GGSpecialType.Penetrate or GGSpecialType.Terminat && !hits || special == GGSpecialType.Rescue && hits) ? "a special move doesn't fit"
                : row.talentArr.Any(talent => GSpriteTalentConfig.getG(talent)!.type != 2) ? "talentArr names special talents only"
                : null;
        });
        rules.each<GBattleSkillPhaseConfig>(row =>
            row.damageNode.Length == 0 ? "needs a hit moment"
            : row.damageNode.Zip(row.damageNode.Skip(1)).Any(pair => pair.First[0] >= pair.Second[0]) ? "hit moments must rise"
            : Math.Abs(row.damageNode.Sum(node => node[1]) - 1) > 0.001f ? "the shares of the hits must add up to 1"
            : row.damageNode[^1][0] * 1000 >= row.skilltime ? "skilltime must end after the last hit"
            : null);
        rules.each<GBattleBuffConfig>(row => row.value != 0, "needs a value");
        rules.table<GBattleStateConfig>(Enumerable.Range(1, 8).All(type => rules.rows<GBattleStateConfig>().Any(row => row.type == type)), "needs a state of every type 1 to 8");
        rules.each<GEnemyTypeConfig>(row =>
            row.attributeRatioArr.Any(ratio => ratio[0] is not (1 or >= 3 and <= 9) || ratio[1] <= 0) ? "attributeRatioArr takes the attributes 1 and 3 to 9 with factors above 0"
            : row.id is GEnemyType.Elite or GEnemyType.Box && (row.param.Length != 3 || row.param.Any(share => share is < 0 or > 1)) ? "param is [first chance, step, highest chance]"
            : null);

        rules.each<GBattleAbilityConfig>(ability =>
        {
            var conditions = ability.conditionArr.Select(id => GBattleAbilityConditionConfig.getG(id)!).ToList();
            var results = ability.resultArr.Select(id => GBattleAbilityResultConfig.getG(id)!).ToList();
            bool only(params int[] timings) => ability.timingArr.All(timings.Contains);
            return results.Count == 0 ? "needs a result"
                : conditions.Exists(condition => condition.conditiontype >= 100) && !only(_casts, _targetChosen, _hasStruck) ? "conditions on the skill need a timing of a skill (1, 2, 21)"
                : conditions.Exists(condition => condition.conditiontype < 100 && condition.typeparameter is [not 1, ..]) && !only(_targetChosen, _hasStruck) ? "conditions on the target need a timing with a target (2, 21)"
                : results.Exists(result => result.type <= EnumAbilityResultType.skillCirt) && !only(_casts, _targetChosen) ? "results 1 to 3 need the timings 1 or 2"
                : results.Exists(result => result.type is >= EnumAbilityResultType.replaceSkillBuff and <= EnumAbilityResultType.addSkillSpacial) && !only(_casts) ? "results 5 to 7 need the timing 1"
                : results.Exists(result => result.type == EnumAbilityResultType.skillCirtEffect) ? "result 4 does nothing"
                : results.Exists(result => result.type == EnumAbilityResultType.unitAttrChange != (ability.type == _lastingAbility)) ? "type 2 goes with result 201 and nothing else"
                : results.Exists(result => result.type == EnumAbilityResultType.generateState) && ability.timingArr.Contains(_stateChanges) ? "a state that gives a state never ends"
                : null;
        });
        rules.each<GBattleAbilityResultConfig>(row => row.type != EnumAbilityResultType.unitAttrChange || row.parameterArr.Length % 2 == 0, "parameters are pairs, one for each attribute");
    }
}
