/*
 * Checks the tables that a battle computes with: attributes, enemy types, skills, the phases of
 * skills, buffs and states. checkBattle registers the row checks, with a method of its own for the
 * longer ones, and leaves the rules on whole buff and state tables to checkBuffsAndStates. Within
 * a row check the first fault ends the work, and some early tests protect the later ones from
 * reading past an array.
 */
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
        rules.each<GAttributeConfig>(findAttributeFault);
        rules.each<GBattleSkillConfig>(findSkillFault);
        rules.each<GBattleSkillPhaseConfig>(findPhaseFault);
        checkBuffsAndStates(rules);
        rules.each<GEnemyTypeConfig>(row =>
        {
            // The length is tested first, so that both indexes exist. Attribute 2 is left out: [2,
            // 1.5] fails where [3, 1.5] passes.
            if (row.attributeRatioArr.Any(ratio => ratio.Length != 2 || ratio[0] is not (1 or >= 3 and <= 9) || ratio[1] <= 0))
                return "attributeRatioArr: takes the attributes 1 and 3 to 9 with factors above 0";
            // Only elites and boxes are tested: three numbers, each from 0 to 1. Other enemy types
            // may hold any param.
            if (row.id is GEnemyType.Elite or GEnemyType.Box && (row.param.Length != 3 || row.param.Any(share => share is < 0 or > 1)))
                return "param: is [first chance, step, highest chance]";
            return null;
        });
    }

    private static string? findAttributeFault(GAttributeConfig row)
    {
        if (row.valueMin != 0 || row.valueMax != -1 || row.mergeType != 1)
            return "must have valueMin 0, valueMax -1 and mergeType 1";
        // Fails if one side is there without the other: targets with no link type, or a link type
        // with no targets.
        if (row.linkTargets.Length > 0 != (row.linkType is EnumAttributeLinkType.own or EnumAttributeLinkType.other))
            return "linkTargets: a link has a type and targets";
        // Keeps links one step deep: if A links to B, B may link to nothing. The targets must name
        // existing rows.
        if (row.linkTargets.Any(target => GAttributeConfig.getG(target)!.linkTargets.Length > 0))
            return "linkTargets: a target has links of its own, and chains don't come off exactly";
        if (row.linkType == EnumAttributeLinkType.other && row.id >= GAttributeType.CritDamage)
            return "linkType: links to the other side start below attribute 10";
        return null;
    }

    private static string? findSkillFault(GBattleSkillConfig row)
    {
        // Decides the direction of the tests on target, buff and specials below.
        bool hits = row.type == EnumSkillEffectType.hit;
        // Key 0 means no buff and gives 0, which passes the test of the sign for hits and heals
        // alike.
        float buff = row.buffKey == 0 ? 0 : GBattleBuffConfig.getG(row.buffKey)!.value;
        if (row.name.Length is < 2 or > 4)
            return "name: the close-up has room for 2 to 4 characters";
        if (row.skillposition.Distinct().Count() != row.skillposition.Length)
            return "skillposition: a row stands twice";
        if (!isRange(row.skillrange))
            return "skillrange: names different rows 1 to 3 with one kind of sign between them";
        if (row.skilltarget != (hits ? 1 : 2))
            return "skilltarget: a hit aims at the other side, a heal at the own";
        // A hit fails with a value above 0, a heal with one below 0.
        if (hits ? buff > 0 : buff < 0)
            return "buffKey: goes to the targets, so a debuff belongs to hits and a buff to heals";
        if (row.specialArr.Any(special => hits ? special == GGSpecialType.Rescue : special is GGSpecialType.Penetrate or GGSpecialType.Terminat))
            return "specialArr: 8 and 9 belong to hits, 10 to heals";
        // Works both ways: a heavy blow without the word fails, and so does the word on an
        // ordinary skill.
        if (row.isHeavyBlow != row.describe.Contains("重击"))
            return $"describe: says 重击 exactly if the skill is a heavy blow, which monsters mark in red: this one is{(row.isHeavyBlow ? "" : " not")}";
        return null;
    }

    /// <summary>
    /// Passes "2", "1&gt;2&gt;3" and "1&amp;3". Fails "1&gt;1" for the repeated row, "1&gt;2&amp;3"
    /// for its two kinds of sign, and "12" because the split leaves it whole.
    /// </summary>
    private static bool isRange(string text)
    {
        string[] rows = text.Split('>', '&', '|');
        return rows.All(row => row is "1" or "2" or "3") && rows.Distinct().Count() == rows.Length && text.Where(c => !char.IsDigit(c)).Distinct().Count() <= 1;
    }

    private static string? findPhaseFault(GBattleSkillPhaseConfig row)
    {
        // Must stay first: the tests below read both numbers of each node, and the last node.
        if (row.damageNode.Length == 0 || row.damageNode.Any(node => node.Length != 2))
            return "damageNode: needs rows [seconds, share]";
        // Pairs each node with the next. Times must strictly rise, so 0.2, 0.5, 0.5 fails; a
        // single node makes no pair and passes.
        if (row.damageNode.Zip(row.damageNode.Skip(1)).Any(pair => pair.First[0] >= pair.Second[0]))
            return "damageNode: the times must rise";
        // Floats seldom add up exactly, hence the tolerance. Three shares of 0.33 miss 1 by 0.01
        // and still fail.
        if (Math.Abs(row.damageNode.Sum(node => node[1]) - 1) > 0.001f)
            return "damageNode: the shares must add up to 1";
        // Node times are in seconds and skilltime in thousandths: a last hit at 1.2 needs a
        // skilltime above 1200.
        if (row.damageNode[^1][0] * 1000 >= row.skilltime)
            return "skilltime: must end after the last hit";
        return null;
    }

    private static void checkBuffsAndStates(Rules rules)
    {
        rules.each<GBattleBuffConfig>(row => row.value != 0, "value: must not be 0");
        rules.each<GBattleBuffConfig>(row => row.attributeKey != GAttributeType.CritDamage, "attributeKey: no rule reads attribute 10");
        // Takes the worst case, with all debuffs at once and no buff to offset them. -0.4 and -0.5
        // give -0.9 and pass; another -0.2 makes -1.1 and fails.
        foreach (int attribute in new[] { GAttributeType.HpUp, GAttributeType.AtkUp })
            rules.table<GBattleBuffConfig>(
                () => rules.rows<GBattleBuffConfig>().Where(row => row.attributeKey == attribute).Sum(row => Math.Min(row.value, 0)) > -1,
                $"all debuffs on attribute {attribute} together must stay above -1");
        for (int i = 1; i < EnumStateType.size; i++)
        {
            // The callback needs a copy of its own, since the loop's variable goes on changing.
            int type = i;
            rules.table<GBattleStateConfig>(
                () => rules.rows<GBattleStateConfig>().Any(row => row.type == type),
                $"needs a state of type {type}, \"{EnumStateType.names[type]}\"");
        }
    }
}
