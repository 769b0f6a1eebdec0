using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>Every page and board of the town, opened with a finger by a player of some level.</summary>
public sealed class TownTests : GameTest
{
    private const int _level = 20, _egg = 80001, _species = 101, _sprites = 6;

    public TownTests()
    {
        GPlayer.data.user.adventureLevelData.level = _level;
        EventAdventureLevelChangeData.create().dispatch();
        AdventureSystemUtils.initFirstAdventurePlaceData();
        GPlayer.data.adventure.areaData.forEachValue(area => area.level = _level);
        for (int i = 0; i < _sprites; i++)
            EventAddSpriteData.create(SpriteSystemUtils.createSpriteData(_species, 1, 1)).dispatch();
        EventSendRewardData.create(gifts(), EnumSendRewardType.normal).dispatch();
        UISceneLogic.show(null);
        _game.host.run(500);
    }

    private static SList<RewardData> gifts()
    {
        var gifts = new SList<RewardData>();
        gifts.add(new RewardData { resID = _egg, count = 2, rewardType = EnumRewardType.res });
        gifts.add(new RewardData { resID = EnumResId.gold, count = 5000, rewardType = EnumRewardType.res });
        gifts.add(BagSystemUtils.createStoneReward(1));
        return gifts;
    }

    [Fact]
    public void ALevelGainedInARunIsToldWhenTheTownIsBack()
    {
        _game.host.run(1500);
        GPlayer.data.user.adventureLevelData.level++;
        UISceneLogic.open(static _ => { });
        _game.waitFor(() => Hand.sees("TopTextInfo/info"));
        Assert.Contains("冒险等级升到" + (_level + 1) + "级", Hand.read("TopTextInfo/info"));
    }

    /// <summary>The badge on the card chooses the row for as long as the sprite stays in the team.</summary>
    [Fact]
    public void ASpriteComesToTheTeamInItsKindsRow()
    {
        long sprite = GPlayer.data.sprite.spriteSerialIdList[0];
        EventAddAdventureSpriteData.create(sprite, EnumBattleModeType.normal, default).dispatch();
        BoardAdventurePlaceDetailLogic.show(new BoardAdventurePlaceDetailData { placeId = AdventureSystemUtils.getCurAdventurePlaceIdList()[0] }, null);
        _game.waitFor(() => Hand.sees("BoardAdventurePlaceDetail"));
        _game.host.run(600);
        int own = GSpriteInfoConfig.getG(SpriteSystemUtils.getSpriteDataBySerialId(sprite)!.spriteCfgId)!.hobbyRow;
        Assert.Equal(own, row());
        Hand.tap("BoardAdventurePlaceDetail/ItemSprite/rowBtn");
        Assert.Equal(own % 3 + 1, row());
        EventRemoveAdventureSpriteData.create(sprite, EnumBattleModeType.normal).dispatch();
        EventAddAdventureSpriteData.create(sprite, EnumBattleModeType.normal, default).dispatch();
        _game.host.run(100);
        Assert.Equal(own, row());

        int row() => GPlayer.data.adventure.curAreaBattleData.rowMap.get(sprite);
    }

    [Fact]
    public void ASoldWareLeavesNoHole()
    {
        Hand.tap("UINavigation/shopBtn");
        _game.host.run(600);
        IReadOnlyList<UIObject> shops = Hand.find<ListView>("UIShop/viewList").children;
        (SaleShop sale, RechargeShop packs) = ((SaleShop)shops[0], (RechargeShop)shops[1]);
        Assert.Matches("^([0-9]+时)?([0-9]+分)?$", packs.countDownLb.text);
        SMap<long, SaleItemData> wares = GPlayer.data.shop.saleMap;
        UserSystemUtils.sendReward(UserSystemUtils.createRes(EnumResId.diamond, 1000));
        for (int left = wares.size() - 1; left >= 0; left--)
        {
            EventBuySaleShopWareData.create(wares.First().serialID).dispatch();
            Assert.Equal(Enumerable.Range(0, 8).Select(i => i < left), sale.wareList.children.Select(static cell => ((ItemSaleRes)cell).itemController.selectedIndex > 0));
            // The clocks rest with the last ware.
            _game.host.run(50);
            Assert.Equal((left > 0, left > 0), (sale.countDownLb.isShown, packs.countDownLb.isShown));
        }
    }

    /// <summary>Single achievements that wait on an earlier page don't hold it.</summary>
    [Fact]
    public void AchievementsOpenAtTheFirstPageWhoseRewardWaits()
    {
        foreach (int id in GAchievementTabConfig.getG(1)!.achievementId.Concat(GAchievementTabConfig.getG(2)!.achievementId))
        {
            GAchievementConfig goal = GAchievementConfig.getG(id)!;
            AchievementInfo info = GPlayer.data.achievement.achievementTypeDict.get(goal.type)!;
            info.progress = Math.Max(info.progress, goal.num);
        }
        for (int page = 1; page <= 3; page++)
        {
            BoardAchievementLogic.show(null);
            _game.host.run(600);
            Assert.Equal(page.ToString(), Hand.read("BoardAchievement/numLb"));
            EventGetAchievementPageRewardData.create(page).dispatch();
            GameC.fgui.removeAll([EnumViewType.Board]);
        }
    }

    [Fact]
    public void TheTabsMarkGoesWithTheLastNewSprite()
    {
        foreach (SpriteData sprite in GPlayer.data.sprite.spriteData)
            sprite.newSprite = false;
        EventAddSpriteData.create(SpriteSystemUtils.createSpriteData(_species, GRareType.A, 1)).dispatch();
        Assert.True(Hand.sees("UINavigation/spriteBtn/newSpriteTip"));
        var rarities = new IntList();
        rarities.add(GRareType.A);
        EventSpriteBatchReleaseData.create(0, rarities).dispatch();
        Assert.False(Hand.sees("UINavigation/spriteBtn/newSpriteTip"));
    }

    /// <summary>The other button is tapped while the board is on its way out.</summary>
    [Theory]
    [InlineData("okBtn", "releaseBtn", 1)]
    [InlineData("releaseBtn", "okBtn", 0)]
    public void OnlyTheFirstAnswerToAnEggCounts(string first, string second, int kept)
    {
        GPlayer.data.user.settingData.quickRelease = 1;
        int before = SpriteSystemUtils.getSpriteCount();
        EventOpenSpriteEggData.create(_egg).dispatch();
        _game.waitFor(() => Hand.reaches("BoardResSpriteEggOpen/" + first));
        UIObject other = Hand.find("BoardResSpriteEggOpen/" + second);
        var place = other.localToRoot(new(other.width / 2, other.height / 2));
        Hand.tap("BoardResSpriteEggOpen/" + first);
        _game.host.run(100);
        _game.host.tap(place.x, place.y);
        _game.host.run(2000);
        Assert.Equal((before + kept, false), (SpriteSystemUtils.getSpriteCount(), Hand.sees("BoardResSpriteEggOpen")));
    }

    /// <summary>What shall be seen, and what is tapped for it.</summary>
    public static readonly TheoryData<string, string[]> screens = new()
    {
        { "UIShop/viewList", ["UINavigation/shopBtn"] },
        { "UIDispatch/explainBtn", ["UINavigation/dispatchBtn"] },
        { "BoardExplain", ["UINavigation/dispatchBtn", "UIDispatch/explainBtn"] },
        { "BoardResDetail", ["UINavigation/packBtn", "UIBag/bagResList/ItemCommonRes"] },
        { "BoardResSpriteEggOpen", ["UINavigation/packBtn", "UIBag/bagResList/ItemCommonRes", "BoardResDetail/openBtn"] },
        { "BoardStoneDetail/enhanceBtn", ["UINavigation/packBtn", "UIBag/stoneBtn", "UIBag/bagStoneList/ItemBagStone"] },
        { "UIBag/okBtn", ["UINavigation/packBtn", "UIBag/stoneBtn", "UIBag/splitBtn", "UIBag/selectAllBtn"] },
        { "UIBag/levelBtn", ["UINavigation/packBtn", "UIBag/stoneBtn", "UIBag/formatBtn"] },
        { "BoardSetting", ["UIPlayerInfo/setBtn"] },
        { "BoardSign", ["UIPlayerInfo/advExp", "BoardPlayer/signBtn"] },
        { "BoardAchievement", ["UIPlayerInfo/advExp", "BoardPlayer/achieveBtn"] },
        { "BoardEmail", ["UIPlayerInfo/advExp", "BoardPlayer/emailBtn"] },
        { "BoardRewardAd/adBtn", ["UIPlayerInfo/goldAddBtn"] },
        { "BoardPlayer", ["UIPlayerInfo/advExp"] },
        { "UISprite/upgrade/upgradeBtn", ["UINavigation/spriteBtn", "UISprite/spriteInfoNav/upgradeBtn"] },
        { "UISprite/talent", ["UINavigation/spriteBtn", "UISprite/spriteInfoNav/talentBtn"] },
        { "BoardSpriteRelease", ["UINavigation/spriteBtn", "UISprite/baseInfo/releaseBtn"] },
        { "BoardAdventureAreaDetail", ["UIAdventure/areaFire"] },
        { "BoardAdventurePlaceDetail/goBtn", ["UIAdventure/place5_1"] },
        { "BoardAdventureSpriteSelect/viewBtn", ["UIAdventure/place5_1", "BoardAdventurePlaceDetail/spriteList/ItemSprite"] },
        { "BoardAdventureHard", ["UIAdventure/place5_1", "BoardAdventurePlaceDetail/hardBtn"] },
        { "BoardSpaceTowerPlaceDetail", ["UIAdventure/towerPlace"] },
    };

    /// <summary>Whoever adds a switch to the board hears here that its field is missing.</summary>
    [Fact]
    public void EachSwitchOfTheSettingsIsKept()
    {
        BoardSettingLogic.show(null);
        _game.host.run(600);
        string[] names = [.. Enumerable.Range(0, board().numChildren).Select(i => board().getChildAt(i)!.name).Where(static name => name.EndsWith("SwitchBtn", StringComparison.Ordinal))];
        foreach (string changed in names)
        {
            bool[] wanted = [.. names.Select(name => isOn(name) != (name == changed))];
            Hand.tap("BoardSetting/" + changed);
            BoardSettingLogic.dispose(-1);
            BoardSettingLogic.show(null);
            _game.host.run(600);
            Assert.Equal(wanted, names.Select(isOn));
        }
        Assert.NotEmpty(names);

        static BoardSetting board() => Hand.find<BoardSetting>("BoardSetting");
        static bool isOn(string name) => Hand.find<Button>("BoardSetting/" + name).selected;
    }

    [Theory]
    [MemberData(nameof(screens))]
    public void EachScreenOpens(string end, string[] way)
    {
        foreach (string step in way)
        {
            Assert.True(Hand.sees(step), step + " isn't there");
            Hand.tap(step);
            _game.host.run(600);
        }
        Assert.True(Hand.sees(end), end + " didn't open");
        Assert.DoesNotContain(Hand.readAll(), static text => text.Contains('{') || text.Contains('$'));
        Assert.Empty(_game.errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AWornStoneIsSplitAfterAQuestionOnly(bool isAsked)
    {
        StoneData stone = BagSystemUtils.getStoneDataDict().getV(0)!;
        stone.quality = GStoneQuality.辉煌;
        if (isAsked)
            stone.spriteSerialIdList.add(GPlayer.data.sprite.spriteSerialIdList[0]);
        foreach (string step in (string[])["UINavigation/packBtn", "UIBag/stoneBtn", "UIBag/splitBtn", "UIBag/bagStoneList/ItemBagStone", "UIBag/okBtn"])
        {
            Hand.tap(step);
            _game.host.run(600);
        }
        Assert.Equal((isAsked, isAsked ? 1 : 0), (Hand.sees("BoardMessageBox"), BagSystemUtils.getStoneDataDict().count));
        if (!isAsked)
            return;
        Assert.Equal("选择中有正在被使用的灵石，是否继续分解？", Hand.read("BoardMessageBox/contentLb"));
        Hand.tap("BoardMessageBox/dangerBtn");
        Assert.Equal(0, BagSystemUtils.getStoneDataDict().count);
    }

    /// <summary>Neither head nor tip gives away whom the player has yet to meet.</summary>
    [Fact]
    public void APlaceShowsOnlyOpponentsThatWereMet()
    {
        GAdventurePlaceConfig place = GAdventurePlaceConfig.getG(AdventureSystemUtils.getCurAdventurePlaceIdList()[0])!;
        int met = place.spriteId.First(static id => !SpriteSystemUtils.isOwnSprite(id));
        AdventureAreaData area = AdventureSystemUtils.getAdventureAreaData(place.area)!;
        GPlayer.data.adventure.areaData.forEachValue(static each => each.advSpriteIdList.clear());
        Assert.Equal("还未发现这只精灵", explain());
        area.advSpriteIdList.add(met);
        Assert.StartsWith(GSpriteInfoConfig.getG(met)!.name, explain());

        string explain()
        {
            BoardAdventurePlaceDetailLogic.show(new BoardAdventurePlaceDetailData { placeId = place.key }, null);
            _game.host.run(600);
            var head = (ItemEnemyHead)Hand.find<ListView>("BoardAdventurePlaceDetail/enemyList").getChildAt(Array.IndexOf(place.spriteId, met))!;
            Assert.Equal(area.advSpriteIdList.contains(met), head.head.picture.iconLoader.url != "");
            Host.Vector2 middle = head.localToRoot(new Host.Vector2(25, 25));
            Stage.touchBegin(0, middle.x, middle.y);
            _game.host.run(600);
            string words = Hand.read("TipsWord/wordsLb");
            Stage.touchEnd(0, middle.x, middle.y);
            BoardAdventurePlaceDetailLogic.dispose(-1);
            _game.host.run(600);
            return words;
        }
    }

    /// <summary>Its experience goes with a level, so that is said before, and the harmless answer is the main one.</summary>
    [Fact]
    public void LoweringAnAreaTellsWhatItCosts()
    {
        AdventureAreaData area = AdventureSystemUtils.getAdventureAreaData(1)!;
        area.exp = 40;
        Hand.tap("UIAdventure/areaFire");
        _game.host.run(600);
        Hand.tap("BoardAdventureAreaDetail/downBtn");
        _game.host.run(600);
        string question = Hand.read("BoardMessageBox/contentLb");
        Assert.True(question.Contains("会降到" + (_level - 1) + "级") && question.Contains("40点经验清空"), question);
        Hand.tap("BoardMessageBox/confirmBtn");
        _game.host.run(600);
        Assert.Equal((_level, 40), (area.level.v, area.exp.v));
        Hand.tap("BoardAdventureAreaDetail/downBtn");
        _game.host.run(600);
        Hand.tap("BoardMessageBox/dangerBtn");
        _game.host.run(600);
        Assert.Equal((_level - 1, 0), (area.level.v, area.exp.v));
    }

    [Fact]
    public void APlaceForSpritesAloneShowsHowFarTheyAre()
    {
        EventRefreshAdventureGameLevelingData.create().dispatch();
        Assert.Contains("代刷", Hand.readAll());
        int place = 0;
        GPlayer.data.adventure.gameLevelingData.gameLevelingPlaceMap.forEach((id, _) => place = id);
        int minutes = GConstant.DsTimeArr[AdventureGameLevelingUtils.getGameLevelingSize(place) - 1];
        foreach (ResData cost in AdventureGameLevelingUtils.getGameLevelingNeedResData(place))
            EventSendRewardData.create(reward(cost), EnumSendRewardType.normal).dispatch();
        EventStartAdventureGameLevelingData.create(place).dispatch();
        _game.host.run(1500);
        Assert.Contains(minutes + "分", Hand.readAll());
        Assert.DoesNotContain("代刷", Hand.readAll());
        EventAdventureGameLevelingFinishData.create().dispatch();
        Assert.Contains("收取", Hand.readAll());

        static SList<RewardData> reward(ResData cost)
        {
            var rewards = new SList<RewardData>();
            rewards.add(new RewardData { resID = cost.resID, count = cost.count, rewardType = EnumRewardType.res });
            return rewards;
        }
    }

    [Fact]
    public void APlaceTellsWhetherNobodyCanComeOrAllAreOut()
    {
        DispatchSystemUtils.initDispatchArea();
        DispatchAreaData area = GPlayer.data.dispatch.dispatchAreaData!;
        DispatchCellData place = area.cellDataMap.SelectMany(static row => row ?? []).First(static cell => cell?.state == EnumDispatchCellState.freeState)!;
        (place.elementType, place.dispatchLevel) = (GSpriteInfoConfig.getG(_species)!.likeElement, 1);
        area.spriteList.addAll(GPlayer.data.sprite.spriteSerialIdList);
        Assert.Equal((true, true), read());
        place.dispatchLevel = 99;
        Assert.Equal((true, false), read());

        (bool isShort, bool isOut) read()
        {
            BoardDispatchInfoLogic.dispose(-1);
            BoardDispatchInfoLogic.show(new BoardDispatchInfoData { cellSerialID = place.serialID }, null);
            _game.play("BoardDispatchInfo/spriteTip");
            return (Hand.read("BoardDispatchInfo/spriteTip").Contains("级及以上"), Hand.find("BoardDispatchInfo/timeLb").text.Contains("都派出去了"));
        }
    }

    [Fact]
    public void TodaysRewardIsTakenOnce()
    {
        Hand.tap("UIPlayerInfo/advExp");
        _game.host.run(600);
        Hand.tap("BoardPlayer/signBtn");
        _game.host.run(600);
        int before = UserSystemUtils.getGold();
        for (int i = 0; i < 2; i++)
        {
            Hand.tap("BoardSign/signList/ItemSign");
            _game.host.run(600);
        }
        Assert.True(UserSystemUtils.getGold() > before);
        Assert.Equal(2, SignUtils.getSignDays());
    }
}
