using TarloData;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    private static void checkBattle(Rules rules)
    {
        rules.ids<GAttributeConfig>(GAttributeType.size);
        rules.ids<GEnemyTypeConfig>(GEnemyType.size);
        rules.ids<GSpecialTypeConfig>(GGSpecialType.size);
        rules.ids<GStateTypeConfig>(EnumStateType.size);
        rules.each<GAttributeConfig>(row =>
            row.valueMin != 0 || row.valueMax != -1 || row.mergeType != 1 ? "must have valueMin 0, valueMax -1 and mergeType 1"
            : row.linkTargets.Length > 0 != row.linkType is EnumAttributeLinkType.own or EnumAttributeLinkType.other ? "linkTargets: a link has a type and targets"
            : row.linkTargets.Any(target => GAttributeConfig.getG(target)!.linkTargets.Length > 0) ? "linkTargets: a target has links of its own, and chains don't come off exactly"
            : row.linkType == EnumAttributeLinkType.other && row.id >= GAttributeType.CritDamage ? "linkType: links to the other side start below attribute 10"
            : null);
        rules.each<GBattleSkillConfig>(findSkillFault);
        rules.each<GBattleSkillPhaseConfig>(row =>
            row.damageNode.Length == 0 || row.damageNode.Any(node => node.Length != 2) ? "damageNode: needs rows [seconds, share]"
            : row.damageNode.Zip(row.damageNode.Skip(1)).Any(pair => pair.First[0] >= pair.Second[0]) ? "damageNode: the times must rise"
            : Math.Abs(row.damageNode.Sum(node => node[1]) - 1) > 0.001f ? "damageNode: the shares must add up to 1"
            : row.damageNode[^1][0] * 1000 >= row.skilltime ? "skilltime: must end after the last hit"
            : null);
        rules.each<GBattleBuffConfig>(row =>
            row.value == 0 ? "value: must not be 0"
            : row.attributeKey == GAttributeType.CritDamage ? "attributeKey: no rule reads attribute 10"
            : null);
        foreach (int attribute in new[] { GAttributeType.HpUp, GAttributeType.AtkUp })
            rules.table<GBattleBuffConfig>(() => rules.rows<GBattleBuffConfig>().Where(row => row.attributeKey == attribute).Sum(row => Math.Min(row.value, 0)) > -1, $"all debuffs on attribute {attribute} together must stay above -1");
        for (int i = 1; i < EnumStateType.size; i++)
        {
            int type = i;
            rules.table<GBattleStateConfig>(() => rules.rows<GBattleStateConfig>().Any(row => row.type == type), $"needs a state of type {type}, \"{EnumStateType.names[type]}\"");
        }
        rules.each<GEnemyTypeConfig>(row =>
            row.attributeRatioArr.Any(ratio => ratio.Length != 2 || ratio[0] is not (1 or >= 3 and <= 9) || ratio[1] <= 0) ? "attributeRatioArr: takes the attributes 1 and 3 to 9 with factors above 0"
            : row.id is GEnemyType.Elite or GEnemyType.Box && (row.param.Length != 3 || row.param.Any(share => share is < 0 or > 1)) ? "param: is [first chance, step, highest chance]"
            : null);
    }

    private static string? findSkillFault(GBattleSkillConfig row)
    {
        bool hits = row.type == EnumSkillEffectType.hit;
        string[] rows = row.skillrange.Split('>', '&', '|');
        float buff = row.buffKey == 0 ? 0 : GBattleBuffConfig.getG(row.buffKey)!.value;
        return row.name.Length is < 2 or > 4 ? "name: the close-up has room for 2 to 4 characters"
            : row.skillposition.Distinct().Count() != row.skillposition.Length ? "skillposition: a row stands twice"
            : rows.Distinct().Count() != rows.Length || rows.Any(one => one is not ("1" or "2" or "3")) || row.skillrange.Where(c => !char.IsDigit(c)).Distinct().Count() > 1 ? "skillrange: names different rows 1 to 3 with one kind of sign between them"
            : row.skilltarget != (hits ? 1 : 2) ? "skilltarget: a hit aims at the other side, a heal at the own"
            : hits && buff > 0 || !hits && buff < 0 ? "buffKey: goes to the targets, so a debuff belongs to hits and a buff to heals"
            : row.specialArr.Any(special => special is GGSpecialType.Penetrate or GGSpecialType.Terminat && !hits || special == GGSpecialType.Rescue && hits) ? "specialArr: 8 and 9 belong to hits, 10 to heals"
            : null;
    }
}
