using TarloData;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    private const int _shopBand = 5, _rechargeCells = 6, _achievementsOfPage = 6;

    private static void checkShopAndActivities(Rules rules)
    {
        rules.each<GDispatchGridLevelConfig>(level => rules.rows<GDispatchGridResConfig>().SelectMany(drop => drop.resInfoArr)
            .FirstOrDefault(reward => !level.resNumArr.Any(amount => amount[1] == reward[1] && amount[2] > 0)) is { } missing ? $"resNumArr has no amount for resource {missing[1]}" : null);
        rules.table<GDispatchGridLevelConfig>(rules.rows<GDispatchGridLevelConfig>().Max(row => row.id) >= rules.rows<GAdventureLevelConfig>().Max(row => row.level), "must reach the highest adventure level");

        var wares = rules.rows<GShopWaresConfig>().ToList();
        for (int band = _shopBand; band <= GConstant.advMaxlevel; band += _shopBand)
            rules.table<GShopWaresConfig>(wares.Exists(ware => ware.levelInfoArr.Any(level => (int)level[0] == band)), $"no ware for the shop level {band}: the shop's refresh would stop");
        rules.each<GShopWaresConfig>(ware =>
            (ware.type == EnumSaleItemType.item ? (object?)GItemConfig.getG(ware.param) : GResConfig.getG(ware.param)) == null ? $"there is no {(ware.type == EnumSaleItemType.item ? "item" : "resource")} {ware.param}"
            : ware.levelInfoArr.Any(level => level.Length != 4 || level[1] < 1 || level[2] < level[1] || level[1] * level[3] < 1) ? "levelInfoArr is [shop level, least, most, price], and the least amount costs a diamond or more"
            : null);

        var packs = rules.rows<GRechargeConfig>().ToList();
        rules.table<GRechargeConfig>(packs.Count == _rechargeCells, $"the shop shows {_rechargeCells} packs");
        rules.table<GRechargeConfig>(packs.Zip(packs.Skip(1)).All(pair => pair.First.adCount < pair.Second.adCount) && packs[^1].adCount <= GConstant.dayAdMaxCount, "adCount must rise, up to dayAdMaxCount at most");

        var pages = rules.rows<GAchievementTabConfig>().ToList();
        rules.table<GAchievementTabConfig>(pages.Select(page => page.key).SequenceEqual(Enumerable.Range(1, pages.Count)), "pages count from 1");
        rules.each<GAchievementTabConfig>(page => page.achievementId.Length == _achievementsOfPage, $"a page shows {_achievementsOfPage} achievements");
        rules.each<GAchievementConfig>(row => pages.Count(page => page.achievementId.Contains(row.key)) == 1, "must stand on exactly one page");

        rules.table<GActivitySignConfig>(rules.rows<GActivitySignConfig>().Select(row => row.day).SequenceEqual(Enumerable.Range(1, 7)), "needs the days 1 to 7");
        rules.each<GActivitySignConfig>(row => row.continueReward.Length == 0 || row.day is 3 or 5 or 7, "only the days 3, 5 and 7 can have a continueReward: another would pay without end");
        var gifts = rules.rows<GIslandGiftConfig>().ToList();
        rules.table<GIslandGiftConfig>(gifts.Select(gift => gift.key).SequenceEqual([1, 2, 3]) && gifts.Zip(gifts.Skip(1)).All(pair => pair.First.count < pair.Second.count), "needs the gifts 1 to 3 with a rising count");
    }
}
