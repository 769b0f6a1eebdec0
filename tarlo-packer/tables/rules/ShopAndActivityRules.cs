using TarloData;
using TarloSystem;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    private const int _rechargeCells = 6, _achievementsOfPage = 6;

    private static void checkShopAndActivities(Rules rules)
    {
        rules.table<GDispatchGridElementConfig>(() => rules.rows<GDispatchGridElementConfig>().Select(row => row.id).SequenceEqual(Enumerable.Range(1, GElementType.size - 1)), "needs a row for each element");
        var dropped = rules.rows<GDispatchGridResConfig>().SelectMany(drop => drop.resInfoArr).ToList();
        rules.each<GDispatchGridLevelConfig>(level => dropped.Find(reward => !level.resNumArr.Any(amount => amount[1] == reward[1] && amount[2] > 0)) is { } missing ? $"resNumArr: has no amount for resource {missing[1]}" : null);
        int topLevel = rules.rows<GAdventureLevelConfig>().Max(row => row.level);
        rules.table<GDispatchGridLevelConfig>(() => rules.rows<GDispatchGridLevelConfig>().Max(row => row.id) >= topLevel, $"must reach the highest adventure level, {topLevel}");

        checkWares(rules);
        rules.ids<GAdvertTypeConfig>(GAdvertType.size);
        rules.each<GAdvertTypeConfig>(row => row.id != GAdvertType.MorePower || row.param > 0, "param: is the energy that it gives");

        rules.ids<GAchievementTypeConfig>(GAchievementType.size);
        var pages = rules.rows<GAchievementTabConfig>().ToList();
        rules.table<GAchievementTabConfig>(() => pages.Select(page => page.key).SequenceEqual(Enumerable.Range(1, pages.Count)), "pages count from 1");
        rules.each<GAchievementTabConfig>(page => page.achievementId.Length == _achievementsOfPage, $"achievementId: a page shows {_achievementsOfPage} achievements");
        rules.each<GAchievementConfig>(row => pages.SelectMany(page => page.achievementId).Count(id => id == row.key) == 1, "must stand on exactly one page");

        rules.table<GActivitySignConfig>(() => rules.rows<GActivitySignConfig>().Select(row => row.day).SequenceEqual(Enumerable.Range(1, 7)), "needs the days 1 to 7");
        rules.each<GActivitySignConfig>(row => row.continueReward.Length == 0 || row.day is 3 or 5 or 7, "continueReward: only the days 3, 5 and 7 can have one: another would pay without end");
        var gifts = rules.rows<GIslandGiftConfig>().ToList();
        rules.table<GIslandGiftConfig>(() => gifts.Select(gift => gift.key).SequenceEqual([1, 2, 3]), "needs the gifts 1 to 3");
        rules.each<GIslandGiftConfig>(gift => !gifts.Exists(other => other.key < gift.key && other.count >= gift.count), "count: must rise");
    }

    private static void checkWares(Rules rules)
    {
        var wares = rules.rows<GShopWaresConfig>().ToList();
        rules.table<GShopWaresConfig>(() =>
        {
            var sums = Enumerable.Range(1, GConstant.advMaxlevel / ShopSystemUtils.LEVEL_STEP).Select(step => step * ShopSystemUtils.LEVEL_STEP)
                .Select(level => (level, sum: wares.Where(ware => ware.levelInfoArr.Any(row => (int)row[0] == level)).Sum(ware => ware.weight))).ToList();
            int[] empty = [.. sums.Where(one => one.sum == 0).Select(one => one.level)], even = [.. sums.Where(one => one.sum % 2 == 0).Select(one => one.level)];
            return empty.Length > 0 ? $"no ware is sold at shop level {string.Join(", ", empty)}, and the shop's refresh would stop"
                : even.Length > 0 ? findEvenSum($"weight: the wares of shop level {even[0]}", sums.Find(one => one.level == even[0]).sum) + (even.Length > 1 ? $"; likewise at level {string.Join(", ", even[1..])}" : "")
                : null;
        });
        rules.each<GShopWaresConfig>(ware =>
            (ware.type == EnumSaleItemType.item ? (object?)GItemConfig.getG(ware.param) : GResConfig.getG(ware.param)) == null ? $"param: there is no {(ware.type == EnumSaleItemType.item ? "item" : "resource")} {ware.param}"
            : ware.levelInfoArr.Length == 0 || ware.levelInfoArr.Any(level => level.Length != 4 || level[1] < 1 || level[2] < level[1] || level[1] * level[3] < 1) ? "levelInfoArr: is shop level / least / most / price, and the least amount costs a diamond or more"
            : null);
        var packs = rules.rows<GRechargeConfig>().ToList();
        rules.table<GRechargeConfig>(() => packs.Count == _rechargeCells, $"the shop shows {_rechargeCells} packs");
        rules.each<GRechargeConfig>(pack =>
            packs.Exists(other => other.key < pack.key && other.adCount >= pack.adCount) ? "adCount: must rise"
            : pack.adCount > GConstant.dayAdMaxCount ? "adCount: is above dayAdMaxCount, which no day can reach"
            : null);
    }
}
