using Battle;
using TarloData;
using TarloGame;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    /// <summary>Steps that are given only a point to show, so the window needs a size of its own.</summary>
    private static readonly int[] _pointSteps = [101, 201, 202, 204, 401, 402, 404, 407, 601, 602, 603, 1701, 1801];

    /// <summary>Steps at which the player uses the thing itself.</summary>
    private static readonly int[] _tapSteps =
        [102, 203, 205, 302, 303, 403, 405, 502, 503, 504, 605, 606, 702, 801, 802, 803, 901, 902, 904, 905, 906, 1001, 1002, 1003, 1004, 1005, 1901, 2401];

    /// <summary>Steps that hold a unit's turn.</summary>
    private static readonly int[] _holds = [201, 202, 204, 401, 402, 404, 407, 601, 603];

    /// <summary>Groups that begin in one room of the tutorial.</summary>
    private static readonly (int step, int room)[] _roomSteps = [(201, 2), (401, 3), (501, 4), (601, 5)];

    private static readonly int[] _helpBoards = [1, 2, 3, 4, 6, 7, 8, 9];

    private static readonly int[] _abnormalStates = [.. Enumerable.Range(1, EnumStateType.size - 1).Where(StateCtrl.isAbnormal)];

    /// <summary>Teaching pages that every new player has, and those that battles bring.</summary>
    private static readonly int[]
        _knownPages = [GTeachPointType.Vitality, GTeachPointType.Life, GTeachPointType.Coma, GTeachPointType.SkillChange, GTeachPointType.ElementResonance, GTeachPointType.ElementResist],
        _battlePages = [.. Enumerable.Range(200, 5), 301, 302, .. _abnormalStates.Select(GTeachPointType.ofState), .. Enumerable.Range(501, 10), 601, 602];

    private static readonly string[] _battleTexts =
        ["noSpellCauseOfSilence", "noSpellCauseOfCD", "noSpellCauseOfNoneTarget", "noSpellCauseOfPos", "noMoveCauseOfImprison", "noMoveCauseOfLast", "noMoveCauseOfFront"];

    private static void checkTutorial(Rules rules)
    {
        checkSteps(rules);
        checkTeaching(rules);

        rules.ids<GRedPointConfig>(GRedPointType.size);
        rules.each<GRedPointConfig>(row =>
        {
            int above = row.parentID;
            for (int i = 0; i < GRedPointType.size && above != 0; i++)
                above = GRedPointConfig.getG(above)!.parentID;
            return above == 0;
        }, "parentID: its parents form a ring");
        foreach (int type in _helpBoards)
            rules.table<GExplainConfig>(() => rules.rows<GExplainConfig>().Any(row => row.type == type), $"the help board {type} has no section");
        foreach (string key in _battleTexts)
            rules.table<GLanguageConfig>(() => GLanguageConfig.getG(key) != null, $"the battle needs the text \"{key}\"");
        rules.each<GLanguageConfig>(
            row => row.zh_CN != "" && row.en_US != "" && row.zh_TW != "",
            "all three languages are filled: an empty text counts as found");
    }

    private static void checkSteps(Rules rules)
    {
        var given = rules.rows<GGuideConfig>().Select(row => row.key).ToHashSet();
        var offered = GuideSteps.all.ToHashSet();
        foreach (int step in offered.Where(step => !given.Contains(step)))
            rules.table<GGuideConfig>(() => false, $"step {step} is missing");
        rules.each<GGuideConfig>(row =>
        {
            int hold = _holds.Contains(row.key) ? 2 : 0;
            int room = Array.Find(_roomSteps, pair => pair.step == row.key).room;
            bool isTap = _tapSteps.Contains(row.key);
            if (!offered.Contains(row.key))
                return "nothing offers this step, so it would block its group";
            if (row.groupIndex != row.key / 100)
                return "groupIndex: is the key ÷ 100";
            if (row.time != hold)
                return $"time: must be {hold}; 2 holds a unit's turn";
            if (row.roomID != room)
                return $"roomID: must be {room}";
            if (row.isTouch != (isTap ? 0 : 1) || row.isHand > 0 != isTap)
                return $"isTouch, isHand: {(isTap ? "0 and 1 or 2: the player uses the thing itself" : "1 and 0: a tap anywhere goes on")}";
            if (row.highLightSize.Length != (_pointSteps.Contains(row.key) ? 2 : 0))
                return "highLightSize: belongs to the steps that are given only a point";
            return null;
        });
    }

    private static void checkTeaching(Rules rules)
    {
        foreach (int state in _abnormalStates)
        {
            (int page, string name) = (GTeachPointType.ofState(state), EnumStateType.names[state]);
            rules.table<GTeachConfig>(() => GTeachConfig.getG(page)?.describe == name, $"needs the page {page} with the describe \"{name}\", which explains this state");
        }
        int[] pages = [.. _knownPages, .. _battlePages];
        rules.table<GTeachConfig>(
            () => rules.rows<GTeachConfig>().Select(row => row.id).SequenceEqual(pages),
            $"needs exactly the pages {string.Join(", ", pages)}");
        rules.each<GTeachConfig>(
            row => row.isLock == (_knownPages.Contains(row.id) ? 0 : 1),
            "isLock: is 0 for the pages that a new player has, and 1 for those that battles bring");
    }
}
