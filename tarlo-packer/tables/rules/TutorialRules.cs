using TarloData;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    // The steps that the game offers. One that nobody offers would block its group.
    private static readonly int[] _steps =
    [
        101, 102, 201, 202, 203, 204, 205, 301, 302, 303, 401, 402, 403, 404, 405, 407, 501, 502, 503, 504, 601, 602, 603, 604, 605, 606, 701, 702,
        801, 802, 803, 901, 902, 903, 904, 905, 906, 1001, 1002, 1003, 1004, 1005, 1301, 1401, 1501, 1701, 1801, 1901, 2001, 2101, 2201, 2301, 2401,
    ];

    // Steps that are given only a point to show, so the window needs a size of its own.
    private static readonly int[] _pointSteps = [101, 201, 204, 301, 401, 402, 404, 601, 602, 603, 701, 1501, 1701, 1801];

    private static readonly string[] _battleTexts =
        ["noSpellCauseOfSilence", "noSpellCauseOfCD", "noSpellCauseOfNoneTarget", "noSpellCauseOfPos", "noMoveCauseOfImprison", "noMoveCauseOfLast", "noMoveCauseOfFront"];

    private static void checkTutorial(Rules rules)
    {
        var steps = rules.rows<GGuideConfig>().ToList();
        foreach (int step in _steps.Except(steps.Select(row => row.key)))
            rules.table<GGuideConfig>(false, $"step {step} is missing");
        rules.each<GGuideConfig>(row =>
            !_steps.Contains(row.key) ? "nothing offers this step, so it would block its group"
            : row.groupIndex != row.key / 100 ? "groupIndex is the key ÷ 100"
            : _pointSteps.Contains(row.key) != (row.highLightSize.Length == 2) ? "highLightSize belongs to the steps that are given only a point"
            : row.isHand == 1 && row.isTouch == 1 ? "the hand points at what must be tapped"
            : null);
        // Each hold ends with exactly one trigger: with none the battle stands still, with two the unit acts twice.
        int open = 0;
        foreach (var row in steps.Where(row => row.key < 700))
        {
            open += (row.time == 2 ? 1 : 0) - row.trigger;
            rules.table<GGuideConfig>(open is 0 or 1 or 2, $"step {row.key}: each step with time 2 needs one later step with trigger 1");
        }
        rules.table<GGuideConfig>(steps.Count(row => row.time == 2) == steps.Sum(row => row.trigger), "as many steps with trigger 1 as with time 2");

        rules.each<GConstantReadData>(row =>
            row.guideRoomTypeArr.Length != row.guideRoomNum ? "guideRoomTypeArr needs guideRoomNum entries"
            : row.guideEnemySpriteArr.Length != 3 ? "guideEnemySpriteArr needs the monsters of three battles"
            : row.guideSelfSpriteArr.Length != 3 || row.guideSelfSpriteArr.Select(id => GSpriteInfoConfig.getG(id)!.hobbyRow).Order().SequenceEqual([1, 2, 3]) == false ? "the tutorial's team stands in the rows 1, 2 and 3"
            : !row.guideSelfSpriteArr.Select(id => GSpriteInfoConfig.getG(id)!.likeElement).Order().SequenceEqual(GAdventurePlaceConfig.getG(row.guidePlaceId)!.blessingWeight.Select(bless => bless[0]).Order()) ? "the tutorial's place must bless the elements of its team"
            : row.spriteTaneltLevelWeight.Sum() % 2 == 0 ? "spriteTaneltLevelWeight must add up to an odd number"
            : !new[] { row.guideBattleRoomDrop1, row.guideBattleRoomDrop2, row.guideBattleRoomDrop3 }.SelectMany(drops => drops).Any(drop => GResConfig.getG(drop[0])!.type == EnumResType.eleSpriteEgg) ? "the tutorial must drop an egg"
            : null);

        rules.each<GRedPointConfig>(row =>
        {
            int above = row.parentID;
            for (int i = 0; i < GRedPointType.size && above != 0; i++)
                above = GRedPointConfig.getG(above)?.parentID ?? 0;
            return above == 0;
        }, "its parents form a ring");
        rules.table<GRedPointConfig>(rules.rows<GRedPointConfig>().Count() == GRedPointType.size - 1, $"needs the badges 1 to {GRedPointType.size - 1}");
        foreach (int type in new[] { 1, 2, 3, 4, 6, 7, 8, 9 })
            rules.table<GExplainConfig>(rules.rows<GExplainConfig>().Any(row => row.type == type), $"the help board {type} has no section");
        foreach (string key in _battleTexts)
            rules.table<GLanguageConfig>(rules.rows<GLanguageConfig>().Any(row => row.key == key), $"the battle needs the text \"{key}\"");
        rules.each<GLanguageConfig>(row => row.zh_CN != "" && row.en_US != "" && row.zh_TW != "", "all three columns are filled: an empty text counts as found");
    }
}
