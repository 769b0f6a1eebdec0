using TarloData;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    private const int _talentSlots = 6;

    private static void checkTalents(Rules rules)
    {
        var levels = rules.rows<GSpriteTalentLevelConfig>().ToLookup(row => row.talentKey);
        int perTalent = levels.Max(group => group.Count());
        rules.each<GSpriteTalentConfig>(row => levels[row.key].Count() == perTalent, $"has not {perTalent} levels like the others");
        rules.table<GSpriteTalentLevelConfig>(
            () => perTalent >= Math.Max(2, GConstant.spriteTaneltLevelWeight.Length),
            "talents need as many levels as spriteTaneltLevelWeight has entries");
        rules.each<GSpriteTalentLevelConfig>(findTalentLevelFault);
        rules.table<GSpriteTalentConfig>(() =>
        {
            var raised = rules.rows<GSpriteTalentLevelConfig>().Where(row => !givesAbility(row))
                .Select(row => (row.talentKey, attribute: (int)row.paramArr[0])).Distinct().ToList();
            return raised.Count == raised.DistinctBy(pair => pair.attribute).Count() && raised.Count == raised.DistinctBy(pair => pair.talentKey).Count();
        }, "each talent needs an attribute of its own: of two on the same, a sprite uses only the later one");
        int breaches = _talentSlots * (perTalent - 1);
        rules.table<GSpriteTalentBreachConfig>(
            () => rules.rows<GSpriteTalentBreachConfig>().Select(row => row.key).SequenceEqual(Enumerable.Range(1, breaches)),
            $"needs the rows 1 to {breaches}: a missing one makes the break-through free");
    }

    private static string? findTalentLevelFault(GSpriteTalentLevelConfig row)
    {
        if (row.key / 10 != row.talentKey || row.key % 10 == 0)
            return "key: is talent × 10 + level";
        if (givesAbility(row))
            return row.paramArr.Length == 1 && GBattleAbilityConfig.getG((int)row.paramArr[0]) != null ? null : "paramArr: must name an ability";
        if (row.paramArr.Length != 2 || row.paramArr[0] is not (1 or >= 3 and <= 9))
            return "paramArr: is [attribute 1 or 3 to 9, amount]";
        return null;
    }

    /// <summary>The others raise an attribute.</summary>
    private static bool givesAbility(GSpriteTalentLevelConfig row) => GSpriteTalentConfig.getG(row.talentKey)!.type == 2;
}
