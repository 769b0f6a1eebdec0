/*
 * Checks the shop and the activities around it: dispatch, wares, videos with their packs,
 * achievements, sign-in and island gifts. checkShopAndActivities calls one method per larger topic
 * and tests the two small tables itself. The least obvious part is the weights of the wares:
 * findWeightFault adds them up for each shop level and objects to levels with nothing to sell or
 * with an even sum.
 */
using TarloData;
using TarloSystem;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    /// <summary>
    /// The number of cells that the screens have; the tables must fill them exactly.
    /// </summary>
    private const int _rechargeCells = 6, _achievementsOfPage = 6;

    private static void checkShopAndActivities(Rules rules)
    {
        checkDispatch(rules);
        checkWares(rules);
        checkVideos(rules);
        checkAchievements(rules);

        // The rows must also stand in this order, with no day missing or added.
        rules.table<GActivitySignConfig>(
            () => rules.rows<GActivitySignConfig>().Select(row => row.day).SequenceEqual(Enumerable.Range(1, 7)),
            "needs the days 1 to 7");
        rules.each<GActivitySignConfig>(
            row => row.continueReward.Length == 0 || row.day is 3 or 5 or 7,
            "continueReward: only the days 3, 5 and 7 can have one: another would pay without end");
        var gifts = rules.rows<GIslandGiftConfig>().ToList();
        rules.table<GIslandGiftConfig>(() => gifts.Select(gift => gift.key).SequenceEqual([1, 2, 3]), "needs the gifts 1 to 3");
        // Each gift is compared with all of lower key, and an equal count is a fault.
        rules.each<GIslandGiftConfig>(gift => !gifts.Exists(other => other.key < gift.key && other.count >= gift.count), "count: must rise");
    }

    private static void checkDispatch(Rules rules)
    {
        // Element 0 has no row, so the ids run from 1 to size - 1, in order.
        rules.table<GDispatchGridElementConfig>(
            () => rules.rows<GDispatchGridElementConfig>().Select(row => row.id).SequenceEqual(Enumerable.Range(1, GElementType.size - 1)),
            "needs a row for each element");
        var dropped = rules.rows<GDispatchGridResConfig>().SelectMany(drop => drop.resInfoArr).Select(reward => reward[1]).ToList();
        rules.each<GDispatchGridLevelConfig>(level =>
        {
            // Each level needs an amount above 0 for each resource that any dispatch can drop,
            // since the drops aren't tied to a level. The id is the second number of an entry, the
            // amount the third.
            foreach (int resource in dropped)
                if (!level.resNumArr.Any(amount => amount[1] == resource && amount[2] > 0))
                    return $"resNumArr: has no amount for resource {resource}";
            return null;
        });
        // The rows of dispatch levels are numbered like adventure levels, so the highest id must
        // reach the highest of those.
        int topLevel = rules.rows<GAdventureLevelConfig>().Max(row => row.level);
        rules.table<GDispatchGridLevelConfig>(
            () => rules.rows<GDispatchGridLevelConfig>().Max(row => row.id) >= topLevel,
            $"must reach the highest adventure level, {topLevel}");
    }

    private static void checkWares(Rules rules)
    {
        rules.each<GShopWaresConfig>(ware =>
        {
            bool isItem = ware.type == EnumSaleItemType.item;
            // The type decides whether param is looked up among the items or the resources; the
            // same number may exist in just one of them.
            bool exists = isItem ? GItemConfig.getG(ware.param) != null : GResConfig.getG(ware.param) != null;
            if (!exists)
                return $"param: there is no {(isItem ? "item" : "resource")} {ware.param}";
            // All is true for an empty array, so the test of the length can't be left out.
            if (ware.levelInfoArr.Length == 0 || !ware.levelInfoArr.All(isOffer))
                return "levelInfoArr: is shop level / least / most / price, and the least amount costs a diamond or more";
            return null;
        });
        rules.table<GShopWaresConfig>(() => findWeightFault([.. rules.rows<GShopWaresConfig>()]));
    }

    /// <summary>
    /// The length comes first, to protect the indexes. Least amount times price must reach 1: 4 at
    /// 0.25 gives 1 and passes, 10 at 0.05 gives 0.5 and fails.
    /// </summary>
    private static bool isOffer(float[] level) => level.Length == 4 && level[1] >= 1 && level[2] >= level[1] && level[1] * level[3] >= 1;

    /// <summary>The shop draws its wares by weight, at each of its levels from those that are sold there.</summary>
    private static string? findWeightFault(List<GShopWaresConfig> wares)
    {
        // Sorted by level, so that the messages list levels upwards and even[0] is the lowest.
        var sums = new SortedDictionary<int, int>();
        // A ware adds its weight once to a level, even if several of its offers name that level.
        for (int level = ShopSystemUtils.LEVEL_STEP; level <= GConstant.advMaxlevel; level += ShopSystemUtils.LEVEL_STEP)
            sums[level] = wares.Where(ware => ware.levelInfoArr.Any(row => (int)row[0] == level)).Sum(ware => ware.weight);

        // Must come before the test for even sums, because 0 is even and would be reported as the
        // wrong fault.
        int[] empty = [.. sums.Keys.Where(level => sums[level] == 0)];
        if (empty.Length > 0)
            return $"no ware is sold at shop level {string.Join(", ", empty)}, and the shop's refresh would stop";
        int[] even = [.. sums.Keys.Where(level => sums[level] % 2 == 0)];
        if (even.Length == 0)
            return null;
        string others = even.Length > 1 ? $"; likewise at level {string.Join(", ", even[1..])}" : "";
        // Explains the lowest level in full and only lists the rest. If the levels 5, 10, 15 add
        // up to 40, 41, 36, the text deals with 5 and adds "likewise at level 15".
        return findEvenSum($"weight: the wares of shop level {even[0]}", sums[even[0]]) + others;
    }

    /// <summary>What a rewarded video gives, alone and as a pack in the shop.</summary>
    private static void checkVideos(Rules rules)
    {
        rules.ids<GAdvertTypeConfig>(GAdvertType.size);
        // Only this kind of video must have a param above 0; the others pass with any.
        rules.each<GAdvertTypeConfig>(row => row.id != GAdvertType.MorePower || row.param > 0, "param: is the energy that it gives");
        var packs = rules.rows<GRechargeConfig>().ToList();
        rules.table<GRechargeConfig>(() => packs.Count == _rechargeCells, $"the shop shows {_rechargeCells} packs");
        rules.each<GRechargeConfig>(pack =>
        {
            // Compares with all packs of lower key; two packs for the same number of videos fail
            // as well.
            if (packs.Exists(other => other.key < pack.key && other.adCount >= pack.adCount))
                return "adCount: must rise";
            if (pack.adCount > GConstant.dayAdMaxCount)
                return "adCount: is above dayAdMaxCount, which no day can reach";
            return null;
        });
    }

    private static void checkAchievements(Rules rules)
    {
        rules.ids<GAchievementTypeConfig>(GAchievementType.size);
        var pages = rules.rows<GAchievementTabConfig>().ToList();
        // Compares the keys with 1 up to the number of pages, so a gap, a double or a wrong order
        // fails.
        rules.table<GAchievementTabConfig>(
            () => pages.Select(page => page.key).SequenceEqual(Enumerable.Range(1, pages.Count)),
            "pages count from 1");
        rules.each<GAchievementTabConfig>(
            page => page.achievementId.Length == _achievementsOfPage,
            $"achievementId: a page shows {_achievementsOfPage} achievements");
        // Counts over all pages: 0 means that the achievement is shown nowhere, 2 that it stands
        // twice, be it on one page or on two.
        rules.each<GAchievementConfig>(
            row => pages.SelectMany(page => page.achievementId).Count(id => id == row.key) == 1,
            "must stand on exactly one page");
    }
}
