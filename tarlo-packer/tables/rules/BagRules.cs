/*
 * Checks what a player can own: resources, items and stones. checkBag tests the ids and numbers
 * that code counts on, then calls checkSources, which compares the texts on where to get a
 * resource with the tables that give it, and checkStones for kinds, shapes, qualities and levels.
 * idsOf and rewardsOf turn reward arrays into plain lists for these comparisons.
 */
using TarloData;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    /// <summary>Resources that code names, with their type.</summary>
    private static readonly (int id, int type)[] _resources =
    [
        (EnumResId.gold, EnumResType.gold),
        (EnumResId.diamond, EnumResType.diamond),
        (EnumResId.energy, EnumResType.power),
        (EnumResId.scroll, EnumResType.scroll),
        (EnumResId.spriteRecreateScroll, EnumResType.scroll),
        (EnumResId.adScroll, EnumResType.scroll),
        (EnumResId.freeAdScroll, EnumResType.scroll),
        (EnumResId.normalStonePiece, EnumResType.dust),
        (EnumResId.rareStonePiece, EnumResType.dust),
        (EnumResId.bestStonePiece, EnumResType.dust),
        (EnumResId.spriteHeart, EnumResType.res),
    ];

    private static void checkBag(Rules rules)
    {
        // Id, type and param must all agree; a missing row fails like a wrong one.
        void needs(string what, int id, int type, int param) => rules.table<GResConfig>(
            () => GResConfig.getG(id) is { } row && row.type == type && row.param == param,
            $"needs the {what} {id} with the param {param}");
        foreach (var (id, type) in _resources)
            rules.table<GResConfig>(() => GResConfig.getG(id)?.type == type, $"the game needs the resource {id} of type {type}");
        // Starts at 1, so element 0 gets no resources. Element 3 needs essence 40003 with param 3,
        // anima 50003 with param 3001 and egg 80003 with param 3.
        for (int element = 1; element < GElementType.size; element++)
        {
            needs("essence", 40000 + element, EnumResType.essence, element);
            needs("anima", 50000 + element, EnumResType.anima, element * 1000 + 1);
            needs("egg", 80000 + element, EnumResType.eleSpriteEgg, element);
        }
        // Max throws if no row is an egg, so the table must hold at least one.
        int lastEgg = rules.rows<GResConfig>().Where(row => row.type == EnumResType.eleSpriteEgg).Max(row => row.order);
        // Strictly greater: a resource that shares its order with the last egg fails too.
        rules.each<GResConfig>(
            row => row.type == EnumResType.eleSpriteEgg || row.order > lastEgg,
            "order: eggs come first in the bag, because the tutorial taps the first cell");
        rules.ids<GResQualityTypeConfig>(GGResQualityType.size);
        rules.table<GItemConfig>(() => GItemConfig.getG(1) != null, "needs the item 1");
        // The type decides which table param points into. Other types are let through with any
        // param.
        rules.each<GItemConfig>(row => row.type switch
        {
            1 or 2 => GElementTypeConfig.getG(row.param) != null,
            3 => GStoneShapeConfig.getG(row.param) != null,
            _ => true,
        }, "param: types 1 and 2 need an element, type 3 a shape");
        checkSources(rules);
        checkStones(rules);
    }

    /// <summary>The board of a resource sends the player to each place that has it, and to no other. A line may name several.</summary>
    private static void checkSources(Rules rules)
    {
        // An achievement or a page of them holds one reward, a floor of the tower a list of them,
        // hence Select here and SelectMany below. Both end as rewards that idsOf can read.
        List<int[]> achieved = [.. rules.rows<GAchievementConfig>().Select(row => row.reward), .. rules.rows<GAchievementTabConfig>().Select(page => page.reward)];
        List<int[]> won = [.. rules.rows<GTowerConfig>().SelectMany(floor => floor.rewardArr)];
        IEnumerable<int> sold(int type) => rules.rows<GShopWaresConfig>().Where(ware => ware.type == type).Select(ware => ware.param);

        // Pairs each name, as getWayDescribe writes it, with the ids given there. A renamed place
        // must be changed here and in the table together. The id is the second number of a reward,
        // but the first in giftInfoArr.
        var sources = new (string way, IEnumerable<int> given)[]
        {
            ("宝库塔", idsOf(won, EnumRewardType.res)),
            ("杂货店", sold(EnumSaleItemType.res)),
            ("派遣", rules.rows<GDispatchGridResConfig>().SelectMany(drop => drop.resInfoArr).Select(reward => reward[1])),
            ("签到", rules.rows<GActivitySignConfig>().SelectMany(rewardsOf).Select(reward => reward[1])),
            ("决胜岛", rules.rows<GIslandGiftConfig>().SelectMany(gift => gift.giftInfoArr).Select(reward => reward[0])),
            ("成就", idsOf(achieved, EnumRewardType.res)),
        };
        rules.each<GResConfig>(row =>
        {
            // Names are compared whole after the split: "派遣、签到" counts as two. A name that sources
            // doesn't list is ignored.
            string[] named = [.. row.getWayDescribe.SelectMany(line => line.Split('、'))];
            foreach (var (way, given) in sources)
            {
                // The two tests cover both directions: a place named in vain, and a place that
                // gives the resource unnamed.
                if (named.Contains(way) && !given.Contains(row.key))
                    return $"getWayDescribe: \"{way}\" doesn't give it";
                if (!named.Contains(way) && given.Contains(row.key))
                    return $"getWayDescribe: \"{way}\" gives it, too";
            }
            return null;
        });

        // Items count as obtainable from the tower, the achievements or the shop. A new source of
        // items has to be added here, or its items are reported.
        HashSet<int> items = [.. idsOf(won, EnumRewardType.item), .. idsOf(achieved, EnumRewardType.item), .. sold(EnumSaleItemType.item)];
        rules.each<GItemConfig>(row => items.Contains(row.key), "can be had nowhere");
    }

    /// <summary>
    /// A reward starts with its type and id, and only those of the wanted type are kept. Resources
    /// and items have separate ids, so dropping the filter would mix them.
    /// </summary>
    private static IEnumerable<int> idsOf(List<int[]> rewards, int type) => rewards.Where(reward => reward[0] == type).Select(reward => reward[1]);

    /// <summary>All that a day of the sign-in can give.</summary>
    private static int[][] rewardsOf(GActivitySignConfig day) => day.continueReward.Length == 0 ? day.reward : [.. day.reward, day.continueReward];

    private static void checkStones(Rules rules)
    {
        var kinds = rules.rows<GStoneConfig>().ToList();
        rules.each<GStoneConfig>(row =>
        {
            // A shape listed twice counts once, so [4, 4] fails.
            if (row.shape.Distinct().Count() < 2)
                return "shape: needs two, or the set bonus can't be reached";
            // The count includes the row itself, hence more than 1.
            if (kinds.Count(kind => kind.abilityId == row.abilityId) > 1)
                return "abilityId: each kind needs a set bonus of its own";
            return null;
        });
        // The reverse view of the kinds: a shape that no kind lists is a fault.
        rules.each<GStoneShapeConfig>(shape => kinds.Exists(kind => kind.shape.Contains(shape.id)), "no kind of stone has this shape");
        rules.table<GStoneShapeConfig>(
            () => rules.rows<GStoneShapeConfig>().Select(row => row.type).Distinct().Count() == 2,
            "needs shapes for attack and shapes for life");

        rules.ids<GStoneQualityConfig>(GStoneQuality.size);
        var qualities = rules.rows<GStoneQualityConfig>().ToList();
        rules.each<GStoneQualityConfig>(row =>
        {
            if (!isColor(row.color, ""))
                return "color: is a colour without \"#\", like FFDB7E";
            // Compares with all lower ids, not just the one before, and equal values fail: caps of
            // 5, 10, 10 are reported at the third quality.
            if (qualities.Exists(other => other.id < row.id && other.maxEnhanceLevel >= row.maxEnhanceLevel))
                return "maxEnhanceLevel: must rise";
            return null;
        });
        int top = qualities.Max(row => row.maxEnhanceLevel);
        // Without this, a stone of the best quality could be allowed levels that have no row.
        rules.table<GStoneLevelConfig>(
            () => rules.rows<GStoneLevelConfig>().Max(row => row.level) >= top,
            $"must reach the highest maxEnhanceLevel, {top}");
        var levels = rules.rows<GStoneLevelConfig>().ToList();
        // Both values must rise: atk from 10 to 12 is still a fault if hp stays at 50. A level
        // without a row below it passes.
        rules.each<GStoneLevelConfig>(
            row => !levels.Exists(below => below.level == row.level - 1 && (below.atk >= row.atk || below.hp >= row.hp)),
            "atk, hp: must rise with each level, or an enhancement is paid for nothing");
        // The first number of each entry is left out of the sum: [2, 0, 0] yields 0 and fails, [2,
        // 3, 0] yields 3 and passes.
        rules.each<GStoneLevelConfig>(
            row => row.splitPieceNum.All(pieces => pieces.Skip(1).Sum() > 0),
            "splitPieceNum: every quality must yield something, or a split only takes the stones off");
    }
}
