namespace Tarlo.Tests;

public class ShopTests(RunningGame running) : RulesTest(running)
{
    private static long now => UserSystemUtils.getCurServerTimeMillis();

    private static void open() => EventAddAdvExpData.create(Enumerable.Range(1, 9).Sum(level => GAdventureLevelConfig.getG(level)!.advExp)).dispatch();

    private static string stock() => string.Join(' ', save.shop.saleMap.getValueList().OrderBy(ware => ware.serialID).Select(ware => $"{ware.saleID}×{ware.saleCount}"));

    [Fact]
    public void TheSeedDecidesTheWares()
    {
        open();
        uint seed = save.shop.saleMapSeed;
        EventRefreshShopSaleMapData.create(EnumRefreshShopSaleType.ad).dispatch();
        string first = stock();
        EventRefreshShopSaleMapData.create(EnumRefreshShopSaleType.ad).dispatch();
        Assert.NotEqual(first, stock());
        save.shop.saleMapSeed = seed;
        EventRefreshShopSaleMapData.create(EnumRefreshShopSaleType.ad).dispatch();
        Assert.Equal(first, stock());
    }

    [Fact]
    public void NewWaresComeOnSchedule()
    {
        open();
        string first = stock();
        long start = save.shop.saleItemRefreshTime;
        game.pass(TimeSpan.FromHours(GConstant.waresRefreshTime * 2.5));
        Assert.NotEqual(first, stock());
        Assert.Equal(0, (save.shop.saleItemRefreshTime - start) / 600_000 % (GConstant.waresRefreshTime * 6));
    }

    /// <summary>With the general store the diamonds rest, too.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoHasBoughtAllWaitsForAVideoOrANewLevel(bool isVideo)
    {
        open();
        save.shop.saleMap.clear();
        save.shop.totalAdCount = 3;
        game.pass(TimeSpan.FromDays(2));
        Assert.Equal((0, 3), (save.shop.saleMap.size(), save.shop.totalAdCount.v));
        if (isVideo)
            EventRefreshShopSaleMapData.create(EnumRefreshShopSaleType.ad).dispatch();
        else
            EventAdventureLevelChangeData.create().dispatch();
        game.pass(TimeSpan.FromSeconds(1));
        Assert.NotEmpty(save.shop.saleMap);
        Assert.Equal(0, save.shop.totalAdCount.v);
        Assert.InRange(ShopSystemUtils.getRemainSaleShopRefreshTime(), 1, TimeUtils.hourToMillisecond(GConstant.waresRefreshTime));
    }

    /// <summary>A week of videos, the same ones each day, and each pack taken when it is there.</summary>
    /// <param name="filling">How he who buys the shop out each evening fills it at noon of every so many days; "" never buys.</param>
    /// <param name="videos">In the morning, at noon and in the evening.</param>
    [Theory]
    [InlineData("", 1, 3, 1, 2)]
    [InlineData("video", 1, 3, 1, 2)]
    [InlineData("level", 1, 3, 1, 2)]
    [InlineData("video", 3, 0, 4, 9)]
    [InlineData("level", 9, 10, 0, 5)]
    public void WhoBuysTheShopOutEarnsAsMuchByVideos(string filling, int everyDays, params int[] videos)
    {
        open();
        save.user.adData.isFreeAd = true;
        pass(TimeUtils.getNextDailyTime(now) - now);
        int before = UserSystemUtils.getDiamond();
        for (int day = 0; day < 7; day++)
        {
            for (int visit = 0; visit < videos.Length; visit++)
            {
                pass(6 * TimeUtils.hourTime);
                string fills = visit == 1 && day % everyDays == 0 ? filling : "";
                if (fills == "level")
                    EventAdventureLevelChangeData.create().dispatch();
                for (int video = 0; video < videos[visit]; video++)
                {
                    bool isFilling = fills == "video" && video == 0;
                    GameC.ad.showAd(GAdvertType.RefreshShop, () =>
                    {
                        if (isFilling)
                            EventRefreshShopSaleMapData.create(EnumRefreshShopSaleType.ad).dispatch();
                    }, static result => Assert.Fail(result.message));
                }
                pass(TimeUtils.secondTime);
                foreach (RechargeItemData pack in ShopSystemUtils.getSortRechargeItemList())
                    EventBuyRechargeItemData.create(pack.serialID).dispatch();
            }
            if (filling != "")
                save.shop.saleMap.clear();
            pass(TimeUtils.getNextDailyTime(now) - now);
        }
        int earned = GRechargeConfig.getGDic().Where(row => row.adCount <= videos.Sum()).Sum(static row => row.adDiamondNum);
        Assert.Equal(7 * earned, UserSystemUtils.getDiamond() - before);

        void pass(long milliseconds) => game.pass(TimeSpan.FromMilliseconds(milliseconds));
    }

    [Fact]
    public void WaresCostDiamonds()
    {
        open();
        SaleItemData ware = save.shop.saleMap.First();
        int price = ShopSystemUtils.getPrice(ware);
        EventBuySaleShopWareData.create(ware.serialID).dispatch();
        expectError("钻石不足");
        give((EnumResId.diamond, price));
        EventBuySaleShopWareData.create(ware.serialID).dispatch();
        Assert.Equal((0, 1), (UserSystemUtils.getDiamond(), AchievementSystemUtils.getAchievementProgress(GAchievementType.ShopBuy)));
        Assert.False(save.shop.saleMap.contains(ware.serialID));
    }

    [Fact]
    public void ASpriteWithoutRoomIsNeitherSoldNorPaid()
    {
        open();
        give((EnumResId.diamond, 100));
        GShopWaresConfig row = GShopWaresConfig.getGDic().First(row => row.type == EnumSaleItemType.item && GItemConfig.getG(row.param)!.type == EnumItemType.randomElementSprite);
        var box = new SaleItemData { saleID = row.key, saleType = row.type, saleCount = 2, salePrice = 1 };
        save.shop.saleMap.put(box.serialID, box);
        while (SpriteSystemUtils.getSpriteCount() < UserSystemUtils.getSpriteSpaceLimit() - 1)
            SpriteSystemUtils.addSprite(SpriteSystemUtils.createSpriteData(101, 1, 1));
        EventBuySaleShopWareData.create(box.serialID).dispatch();
        Assert.Equal((100, true), (UserSystemUtils.getDiamond(), save.shop.saleMap.contains(box.serialID)));
        box.saleCount = 1;
        EventBuySaleShopWareData.create(box.serialID).dispatch();
        Assert.Equal((99, UserSystemUtils.getSpriteSpaceLimit()), (UserSystemUtils.getDiamond(), SpriteSystemUtils.getSpriteCount()));
    }

    [Fact]
    public void DiamondsForVideosComeOnceEach()
    {
        open();
        RechargeItemData item = ShopSystemUtils.getSortRechargeItemList()[0];
        GRechargeConfig row = GRechargeConfig.getG(item.keyId)!;
        for (int i = 0; i < 3; i++)
        {
            EventBuyRechargeItemData.create(item.serialID).dispatch();
            Assert.Equal(i == 0 ? 0 : row.adDiamondNum, UserSystemUtils.getDiamond());
            save.shop.totalAdCount = row.adCount;
        }
        game.pass(TimeSpan.FromDays(1));
        Assert.All(save.shop.rechargeMap, fresh => Assert.False(fresh.isGet));
        Assert.Equal(0, save.shop.totalAdCount.v);
    }

    [Fact]
    public void OverseasPacksAreTakenAtATapAndTheFirstIsDoubled()
    {
        try
        {
            ShopSystemUtils.channelType = EnumChannelType.overseas;
            game.beginAnew();
            open();
            RechargeItemData item = ShopSystemUtils.getSortRechargeItemList()[0];
            int diamonds = GRechargeConfig.getG(item.keyId)!.rechargeDiamondNum;
            foreach (int owned in (int[])[diamonds * 2, diamonds * 3])
            {
                EventBuyRechargeItemData.create(item.serialID).dispatch();
                Assert.Equal(owned, UserSystemUtils.getDiamond());
            }
        }
        finally
        {
            ShopSystemUtils.channelType = EnumChannelType.dev;
            game.beginAnew();
        }
    }

    /// <summary>The systems have been ended and begun anew before each test.</summary>
    [Fact]
    public void AVideoPaysOnceAlsoAfterTheGameWasBegunAnew()
    {
        save.user.adData.isFreeAd = true;
        int scrolls = ResUtils.getCount(EnumResId.adScroll);
        GameC.ad.showAd(GAdvertType.MoreGold, static () => { }, static result => Assert.Fail(result.message));
        Assert.Equal(scrolls + GConstant.adCouponsNum, ResUtils.getCount(EnumResId.adScroll));
    }

    /// <summary>Tables may open a function at a level that the player has passed. A shop that he has bought out goes on resting.</summary>
    [Fact]
    public void WhatTablesOpenEarlierIsThereAtTheNextStart()
    {
        GLockTypeConfig[] gates = [GLockTypeConfig.getG(GLockType.Shop)!, GLockTypeConfig.getG(GLockType.Dispatch)!];
        int[] levels = [.. gates.Select(gate => gate.param)];
        Assert.Empty(save.shop.saleMap);
        foreach (GLockTypeConfig gate in gates)
        {
            gate.param = save.user.adventureLevelData.level;
            SaveFitting.fit();
        }
        Assert.NotEmpty(save.shop.saleMap);
        Assert.NotNull(save.dispatch.dispatchAreaData);
        save.shop.saleMap.clear();
        SaveFitting.fit();
        Assert.Empty(save.shop.saleMap);
        for (int i = 0; i < gates.Length; i++)
            gates[i].param = levels[i];
    }
}
