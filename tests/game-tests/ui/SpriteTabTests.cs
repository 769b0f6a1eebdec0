using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>The sprite tab of a player who owns all sorts of things, worked with a finger.</summary>
public sealed class SpriteTabTests : GameTest
{
    public SpriteTabTests()
    {
        GResConfig.getGDic().forEachValue(row =>
        {
            if (row.key is not (EnumResId.gold or EnumResId.diamond or EnumResId.energy))
                ResUtils.onAddRes(new ResData(row.key, 5000, row.type));
        });
        EventUpdateCurrencyData.create(new ResData(EnumResId.gold, 100_000, EnumResType.gold)).dispatch();
        EventUpdateCurrencyData.create(new ResData(EnumResId.diamond, 10_000, EnumResType.diamond)).dispatch();
        for (int i = 0; i < 16; i++)
            SpriteSystemUtils.addSprite(SpriteSystemUtils.createSpriteData(101 + i % 3, i < 2 ? GRareType.S : GRareType.D, 1));
        UISpriteLogic.show(null);
        _game.waitFor(() => Hand.sees("UISprite"));
        EventChangeModuleData.create(2).dispatch();
        wait();
    }

    public override void Dispose()
    {
        Assert.Empty(_game.errors);
        base.Dispose();
    }

    private void wait() => _game.host.run(1000);

    private void tap(string path)
    {
        _game.waitFor(() => Hand.sees(path));
        Hand.tap(path);
        wait();
    }

    private static void press(UIObject thing)
    {
        var middle = thing.localToRoot(new(thing.width / 2, thing.height / 2));
        Stage.touchBegin(0, middle.x, middle.y);
    }

    private string notice()
    {
        _game.waitFor(() => Hand.sees("TopTextInfo/info"));
        return Hand.read("TopTextInfo/info");
    }

    private static SpriteData selected => SpriteSystemUtils.getSelectedSprite()!;

    private static IEnumerable<ItemSprite> cards => Hand.find<ListView>("spriteList/spriteList").children.Cast<ItemSprite>();

    [Fact]
    public void ATapOnACardShowsThatSpriteEverywhere()
    {
        ItemSprite card = cards.First(c => c.logic.spriteSerialId != 0 && c.logic.spriteSerialId != selected.serialID);
        Assert.True(card.newSpriteTip.visible);
        Hand.tap(card);
        // The page still shows the sprite before, and nobody wants that one to go.
        Hand.tap("baseInfo/releaseBtn");
        wait();
        Assert.False(Hand.sees("BoardSpriteRelease"));
        Assert.Equal(card.logic.spriteSerialId, selected.serialID);
        Assert.Equal(GSpriteInfoConfig.getG(selected.spriteCfgId)!.name, Hand.read("baseInfo/nameLb"));
        Assert.False(card.newSpriteTip.visible);
        Assert.Single(cards, c => c.stateController.selectedPage == "selected");
        // Whoever stands on the stage when the tab opens has been looked at.
        selected.newSprite = true;
        EventChangeModuleData.create(EnumViewModuleType.sprite).dispatch();
        Assert.False(selected.newSprite);
        // An empty place is no sprite.
        long before = selected.serialID;
        Hand.find<ListView>("spriteList/spriteList").scrollToView(UserSystemUtils.getSpriteSpaceLimit() - 1);
        Hand.tap(cards.First(c => c.logic.spriteSerialId == 0));
        Assert.Equal(before, selected.serialID);
    }

    /// <summary>Both taps may come in one long frame: the second is meant for the page that the first has asked for.</summary>
    [Fact]
    public void APageThatIsLeftTakesNoTapsAnyMore()
    {
        tap("spriteInfoNav/upgradeBtn");
        Hand.tap("spriteInfoNav/talentBtn");
        Hand.tap("upgrade/upgradeBtn");
        Assert.Equal(1, (int)selected.level);
        wait();
        tap("spriteInfoNav/upgradeBtn");
        tap("upgrade/upgradeBtn");
        Assert.Equal(2, (int)selected.level);
    }

    [Fact]
    public void OneTapIsOneLevelUntilThePlayersOwnLevelEndsIt()
    {
        tap("spriteInfoNav/upgradeBtn");
        Assert.Equal("2", Hand.read("upgrade/ItemSpriteAttrUpgrade@level/afterLb"));
        tap("upgrade/upgradeBtn");
        Assert.Equal(2, (int)selected.level);
        Assert.Equal("3", Hand.read("upgrade/ItemSpriteAttrUpgrade@level/afterLb"));
        selected.level = UserSystemUtils.getSpriteUpgradeLevelLimit();
        Hand.tap("upgrade/upgradeBtn");
        Assert.Contains("需要冒险等级达到【", notice());
        Assert.Equal(UserSystemUtils.getSpriteUpgradeLevelLimit(), (int)selected.level);
    }

    /// <summary>At the highest level nothing is gained any more.</summary>
    [Fact]
    public void TheLastLevelPromisesNoGain()
    {
        selected.level = SpriteSystemUtils.getMaxSpriteLevel();
        EventSpriteSelectData.create(selected.serialID, selected).dispatch();
        wait();
        tap("spriteInfoNav/upgradeBtn");
        Assert.False(Hand.sees("upgrade/ItemSpriteAttrUpgrade@atk/afterLb") || Hand.sees("upgrade/ItemSpriteAttrUpgrade@level/arrow"));
    }

    [Fact]
    public void TheBadgeGoesAsSoonAsTheGoldIsShort()
    {
        GPlayer.data.user.adData.recordData.dayCount = 1000;
        tap("spriteInfoNav/upgradeBtn");
        GSpriteLevelUpConfig row = GSpriteLevelUpConfig.getG(selected.level)!;
        EventUseResData.create(new ResData(EnumResId.gold, UserSystemUtils.getGold() - row.gold - 1, EnumResType.gold)).dispatch();
        wait();
        bool wasLit = Hand.sees("upgrade/upgradeBtn/redTip");
        Assert.True(isGoldPlain());
        tap("upgrade/upgradeBtn");
        Assert.Equal(UserSystemUtils.getGold() >= GSpriteLevelUpConfig.getG(selected.level)!.gold, isGoldPlain());
        Assert.Equal((true, SpriteSystemUtils.isSelectedSpriteUpgrade()), (wasLit, Hand.sees("upgrade/upgradeBtn/redTip")));
    }

    /// <summary>What is short is red.</summary>
    private static bool isGoldPlain() => ((ItemRes)Hand.find<ListView>("upgrade/resList/resList").getChildAt(0)!).numLb.color == 0x4A2C5EFF;

    /// <summary>Whatever comes and goes beneath the open tab: it shows what it would show if it were opened then.</summary>
    [Theory]
    [InlineData("infoBtn")]
    [InlineData("upgradeBtn")]
    [InlineData("talentBtn")]
    public void ThePagesFollowWhatThePlayerHas(string page)
    {
        GPlayer.data.user.adData.recordDayCount.put(GAdvertType.MoreGold, 1000);
        EventSpriteSelectData.create(GPlayer.data.sprite.spriteData.First(sprite => sprite.rare == GRareType.D).serialID, null).dispatch();
        open();
        foreach (int resource in new[] { EnumResId.gold, EnumResId.diamond, EnumResId.scroll, EnumResId.spriteHeart })
        {
            string rich = look();
            var held = new ResData(resource, ResUtils.getCount(resource), GResConfig.getG(resource)!.type);
            EventUseResData.create(held).dispatch();
            compare();
            UserSystemUtils.sendReward(UserSystemUtils.createRes(resource, Math.Abs(held.count)));
            compare();
            Assert.Equal(rich, look());
        }

        void open()
        {
            UISpriteLogic.dispose(-1);
            UISpriteLogic.show(null);
            EventChangeModuleData.create(EnumViewModuleType.sprite).dispatch();
            wait();
            tap("spriteInfoNav/" + page);
        }

        void compare()
        {
            wait();
            string shown = look();
            open();
            Assert.Equal(look(), shown);
        }

        static string look() => string.Join('|', Hand.readAll()) + describe(Stage.root);
        static string describe(Component from) => string.Concat(from.children.OfType<Component>().Where(static child => child.isShown)
            .Select(static child => (child is ItemRedPoint ? " lit:" + child.parent!.name : child.greyed ? " grey:" + child.name : "") + describe(child)));
    }

    [Fact]
    public void TheReleaseButtonFollowsTheSpritesWork()
    {
        DispatchSystemUtils.initDispatchArea();
        GPlayer.data.dispatch.dispatchAreaData!.spriteList.add(selected.serialID);
        EventChangeModuleData.create(EnumViewModuleType.sprite).dispatch();
        Assert.Equal(0, Hand.find<ReleaseBtn>("baseInfo/releaseBtn").stateController.selectedIndex);
        GPlayer.data.dispatch.dispatchAreaData.spriteList.clear();
        EventUpdateDispatchCellData.create(GPlayer.data.dispatch.dispatchAreaData.cellDataMap[^1]!.First(cell => cell != null)!.serialID, EnumDispatchCellState.finishState).dispatch();
        Assert.Equal(1, Hand.find<ReleaseBtn>("baseInfo/releaseBtn").stateController.selectedIndex);
    }

    [Fact]
    public void ATalentBreaksThroughAndASetIsReRolledForScrolls()
    {
        Hand.tap(cards.First(c => SpriteSystemUtils.getSpriteDataBySerialId(c.logic.spriteSerialId)?.rare == GRareType.S));
        wait();
        tap("spriteInfoNav/talentBtn");
        int levels = selected.talentData.talentDict.Sum(t => t.level);
        tap("talent/talentPromoteBtn");
        Assert.Equal(levels + 1, selected.talentData.talentDict.Sum(t => t.level));
        // What explains a talent of the board goes with it.
        tap("BoardSpriteTalentPromote/beforeTalent");
        Assert.False(Hand.sees("BoardSpriteTalentPromote") || Hand.sees("TipsSpriteTalentDetail"));

        TalentData old = selected.talentData;
        tap("talent/talentRecreateBtn");
        // A double tap pays, and chooses nothing that nobody has seen yet.
        _game.host.tapTwice("BoardSpriteTalentRecreate/yesBtn");
        wait();
        Assert.Same(old, selected.talentData);
        press(Hand.find("BoardSpriteTalentRecreateFinish/newTalenView/ItemSpriteTalent"));
        _game.waitFor(() => Hand.sees("TipsSpriteTalentDetail"));
        Assert.InRange(Hand.find("TipsSpriteTalentDetail").x, 0, 750 - Hand.find("TipsSpriteTalentDetail").width);
        Stage.touchEnd(0, 5, 5);
        // A tap beside the board doesn't throw away what was paid for.
        Hand.find<BoardSpriteTalentRecreateFinish>("BoardSpriteTalentRecreateFinish").logic.onBack();
        wait();
        tap("BoardSpriteTalentRecreateFinish/sureBtn");
        Assert.NotSame(old, selected.talentData);
        Assert.Equal(1, selected.talentData.promoteNum);
    }

    /// <summary>It was paid for, so it waits in the town, whichever way the choice goes then.</summary>
    [Theory]
    [InlineData("sureBtn")]
    [InlineData("cancleBtn")]
    public void AChoiceOfTalentsOutlivesTheWindow(string choice)
    {
        SpriteData sprite = GPlayer.data.sprite.spriteData.First(s => s.rare == GRareType.S);
        EventSpriteTalentRecreateData.create(sprite.serialID).dispatch();
        string old = kinds(sprite.talentData), offered = kinds(sprite.offeredTalents!);
        _game.Dispose();

        using var later = new RunningGame(_data).enter();
        UISceneLogic.show(null);
        later.waitFor(() => Hand.reaches("BoardSpriteTalentRecreateFinish/" + choice));
        Hand.tap("BoardSpriteTalentRecreateFinish/" + choice);
        SpriteData same = SpriteSystemUtils.getSpriteDataBySerialId(sprite.serialID)!;
        Assert.Equal((choice == "sureBtn" ? offered : old, null), (kinds(same.talentData), same.offeredTalents));

        static string kinds(TalentData talents) => string.Join(' ', talents.talentSerialIdList.Select(id => talents.talentDict.get(id)!.cfgId));
    }

    [Fact]
    public void AnEggsBoardClosesOnlyOnceTheSpriteStandsThere()
    {
        SpriteData hatched = GPlayer.data.sprite.spriteData.First(s => s is { rare: GRareType.S, newSprite: true });
        int egg = GResConfig.getGDic().First(row => row.type == EnumResType.eleSpriteEgg).key;
        BoardResSpriteEggOpenLogic.show(new BoardResSpriteEggOpenData { spriteEggID = egg, spriteSerialID = hatched.serialID }, null);
        wait();
        _game.host.tap(5, 5);
        GameC.fgui.doBack();
        _game.host.run(1500);
        Assert.True(Hand.sees("BoardResSpriteEggOpen"));
        _game.host.tap(5, 5);
        Assert.False(Hand.sees("BoardResSpriteEggOpen"));
    }

    /// <summary>A screen on its way out takes no taps, and no back key either.</summary>
    [Theory]
    [InlineData("okBtn", "releaseBtn")]
    [InlineData("okBtn", "")]
    [InlineData("releaseBtn", "okBtn")]
    public void OfTwoQuickTapsOnAnEggsBoardTheFirstCounts(string first, string second)
    {
        GPlayer.data.user.settingData.quickRelease = 1;
        SpriteData hatched = GPlayer.data.sprite.spriteData.First(sprite => sprite.rare == GRareType.D);
        BoardResSpriteEggOpenLogic.show(new BoardResSpriteEggOpenData { spriteSerialID = hatched.serialID }, null);
        wait();
        tapQuickly("BoardResSpriteEggOpen", first, second);
        Assert.Equal(first == "okBtn", SpriteSystemUtils.getSpriteDataBySerialId(hatched.serialID) != null);
        Assert.False(Hand.sees("BoardResSpriteEggOpen"));
    }

    [Theory]
    [InlineData("sureBtn", "cancleBtn")]
    [InlineData("cancleBtn", "sureBtn")]
    public void OfTwoQuickChoicesOfTalentsTheFirstCounts(string first, string second)
    {
        SpriteData sprite = GPlayer.data.sprite.spriteData.First(s => s.rare == GRareType.S);
        TalentData old = sprite.talentData;
        EventSpriteTalentRecreateData.create(sprite.serialID).dispatch();
        wait();
        tapQuickly("BoardSpriteTalentRecreateFinish", first, second);
        Assert.Equal(first == "cancleBtn", old == sprite.talentData);
    }

    /// <summary>A tenth of a second lies between the two. Without a second button the back key is pressed.</summary>
    private void tapQuickly(string screen, string first, string second)
    {
        Host.Vector2 one = middleOf(screen + "/" + first), other = second == "" ? default : middleOf(screen + "/" + second);
        _game.host.tap(one.x, one.y);
        _game.host.run(70);
        if (second == "")
        {
            GameC.fgui.doBack();
            Assert.True(Hand.sees(screen));
        }
        else
            _game.host.tap(other.x, other.y);
        wait();

        static Host.Vector2 middleOf(string path)
        {
            UIObject button = Hand.find(path);
            return button.localToRoot(new(button.width / 2, button.height / 2));
        }
    }

    /// <summary>The sprite is the player's from the first moment; nobody else has come yet.</summary>
    [Fact]
    public void AGameThatEndsOverAnEggsQuestionKeepsWhoHatched()
    {
        int egg = GResConfig.getGDic().First(row => row is { type: EnumResType.eleSpriteEgg, param: GElementType.Flame }).key;
        GPlayer.data.bag.openEggCount = 1;
        SpriteSystemUtils.getCurSpriteEggBaseCount(GElementType.Flame)[0] = GRareTypeConfigEx.rareBaseCount.get(GRareType.S);
        UIBagLogic.show(null);
        wait();
        EventOpenSpriteEggData.create(egg).dispatch();
        _game.waitFor(() => Hand.reaches("BoardResSpriteEggOpen/refreshSpriteBtn"));
        long[] owned = [.. GPlayer.data.sprite.spriteSerialIdList];
        _game.Dispose();

        using var later = new RunningGame(_data).enter();
        UISceneLogic.show(null);
        later.host.run(2000);
        Assert.False(Hand.sees("BoardResSpriteEggOpen"));
        Assert.Equal(owned, GPlayer.data.sprite.spriteSerialIdList);
        Assert.Equal(owned.Order(), GPlayer.data.sprite.spriteData.Select(sprite => sprite.serialID).Order());
    }

    /// <summary>However high the sign climbs, it stops at the new rarity and gives the page back. A tap goes on to that.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APromotionIsAMomentOfItsOwn(bool isHurried)
    {
        Hand.tap(cards.First(c => SpriteSystemUtils.getSpriteDataBySerialId(c.logic.spriteSerialId)?.rare == GRareType.D));
        wait();
        tap("baseInfo/promoteLb");
        tap("BoardSpritePromotion/yesBtn");
        Assert.True(selected.rare >= GRareType.S);
        if (isHurried)
        {
            _game.host.tap(5, 5);
            _game.host.run(800);
            Assert.True(Hand.sees("PromotionMoment/banner"));
        }
        Assert.True(_game.host.runUntil(() => Hand.sees("PromotionMoment/banner")));
        Assert.EndsWith("-" + GRareTypeConfig.getG(selected.rare)!.name.ToLowerInvariant(), Hand.find<Loader>("PromotionMoment/sign").url);
        Assert.True(_game.host.runUntil(() => Stage.find("PromotionMoment") == null));
        Assert.True(Hand.reaches("baseInfo/releaseBtn"));
    }

    [Fact]
    public void AStoneIsSetEnhancedAndTakenOut()
    {
        int shape = GSpriteInfoConfig.getG(selected.spriteCfgId)!.stoneShape[0];
        StoneData stone = BagSystemUtils.createStoneData(GStoneConfig.getGDic().First(row => row.shape.Contains(shape)).id, shape, 1, 0);
        BagSystemUtils.onStoneAdd(stone);
        tap("spriteInfoNav/namePlateBtn");
        Assert.True(Hand.sees("namePlate/stoneList1/redPointTip"));
        tap("namePlate/stoneList1/emptyLoader");
        tap("BoardSpriteStoneSelect/stoneList/shapeLoader");
        tap("BoardStoneDetail/enhanceBtn");
        Assert.Equal("+1", Hand.read("BoardStoneDetail/levelLb"));
        tap("BoardStoneDetail/inlayBtn");
        Assert.Equal(stone.serialID, selected.stoneDict.get(shape));
        tap("BoardSpriteStoneSelect/stoneShapeList/symbolLoader");
        GPlayer.data.user.adventureLevelData.level = UserSystemUtils.getMaxAdventureLevel();
        UIObject enhance = Hand.find("BoardStoneDetail/enhanceBtn");
        var edge = enhance.localToRoot(new(enhance.width / 6, enhance.height / 2));
        // More taps than there are levels: the last ones take nothing out.
        for (int i = 0; i < 8; i++)
        {
            _game.host.tap(edge.x, edge.y);
            _game.host.run(100);
        }
        Assert.Equal((GStoneQualityConfig.getG(1)!.maxEnhanceLevel, stone.serialID), (stone.level.v, selected.stoneDict.get(shape)));
        tap("BoardStoneDetail/uninlayBtn");
        Assert.Null(BagSystemUtils.getStoneDataBySerialId(selected.stoneDict.contains(shape) ? selected.stoneDict.get(shape) : 0));
    }

    /// <summary>The card lies beneath the stone's board, and shows what one that is opened then would show.</summary>
    [Fact]
    public void ASpritesCardGrowsWithItsStone()
    {
        int shape = GSpriteInfoConfig.getG(selected.spriteCfgId)!.stoneShape[0];
        StoneData stone = BagSystemUtils.createStoneData(GStoneConfig.getGDic().First(row => row.shape.Contains(shape)).id, shape, 1, 0);
        BagSystemUtils.onStoneAdd(stone);
        EventStoneInlayData.create(shape, stone.serialID, 0, true, selected.serialID).dispatch();
        tap("info/descriptionBtn");
        string before = look();
        tap("BoardSpriteDetail/stoneList/symbolLoader");
        tap("BoardStoneDetail/enhanceBtn");
        string after = look();
        Assert.NotEqual(before, after);
        BoardStoneDetailLogic.dispose(-1);
        BoardSpriteDetailLogic.dispose(-1);
        wait();
        tap("info/descriptionBtn");
        Assert.Equal(look(), after);

        static string look() => Hand.read("BoardSpriteDetail/hpLb") + " " + Hand.read("BoardSpriteDetail/atkLb");
    }

    [Fact]
    public void ALockedSpriteStaysAndManyAreReleasedByRarity()
    {
        int count = SpriteSystemUtils.getSpriteCount();
        tap("info/lockBtn");
        Hand.tap("baseInfo/releaseBtn");
        Assert.Equal("精灵已锁定，不可遣散", notice());
        tap("info/lockBtn");
        tap("baseInfo/releaseBtn");
        tap("BoardSpriteRelease/okBtn");
        if (Hand.sees("BoardMessageBox"))
            tap("BoardMessageBox/dangerBtn");
        Assert.Equal(count - 1, SpriteSystemUtils.getSpriteCount());
        // While it says goodbye, a hasty finger can't send the next one after it.
        Hand.tap("baseInfo/releaseBtn");
        _game.waitFor(() => !Hand.sees("SpriteFarewell"));
        Assert.False(Hand.sees("BoardSpriteRelease"));

        tap("batchReleaseBtn");
        int ordinary = GPlayer.data.sprite.spriteData.Count(sprite => sprite.rare == GRareType.D);
        tap("BoardSpriteBatchRelease/qualityDBtn");
        Assert.StartsWith("会遣散" + Math.Min(ordinary, SpriteSystemUtils.getSpriteCount() - 3) + "只，最高Lv.", Hand.read("BoardSpriteBatchRelease/goingLb"));
        // The next floor wants more kinds than would stay.
        Assert.EndsWith("种精灵，宝库塔下一层要3种", Hand.read("BoardSpriteBatchRelease/towerLb"));
        tap("BoardSpriteBatchRelease/okBtn");
        Assert.Equal(3, SpriteSystemUtils.getSpriteCount());
    }

    [Fact]
    public void WhoeverLeavesSaysGoodbyeAlsoWhenTheTabShowsAnother()
    {
        SpriteData hatched = GPlayer.data.sprite.spriteData.First(sprite => sprite.spriteCfgId != SpriteSystemUtils.getSelectedSprite()!.spriteCfgId);
        BoardResSpriteEggOpenLogic.show(new BoardResSpriteEggOpenData { spriteSerialID = hatched.serialID }, null);
        wait();
        Hand.find("BoardResSpriteEggOpen/releaseBtn").visible = true;
        Hand.tap("BoardResSpriteEggOpen/releaseBtn");
        _game.waitFor(() => Hand.sees("SpriteFarewell"));
        Assert.Equal("再见，" + GSpriteInfoConfig.getG(hatched.spriteCfgId)!.name + "！", Hand.read("SpriteFarewell/wordsLb"));
        _game.host.run(500);
        Assert.Equal("common_ui_goodbye", _game.sounds.take()[^1]);
    }

    [Fact]
    public void ASkillIsExplainedWhileTheFingerRestsOnIt()
    {
        UIObject skill = Hand.find("info/skillList/ItemSpriteSkill");
        press(skill);
        _game.waitFor(() => Hand.sees("TipsSpriteSkillDetail"));
        Assert.StartsWith("威力：", Hand.read("TipsSpriteSkillDetail/effectList/descLb"));
        _game.host.run(5000);
        Assert.True(Hand.sees("TipsSpriteSkillDetail"));
        Stage.touchEnd(0, 5, 5);
        wait();
        Assert.False(Hand.sees("TipsSpriteSkillDetail"));

        // A mere tap leaves nothing behind, and the next one counts.
        Hand.tap(skill);
        wait();
        Assert.False(Hand.sees("TipsSpriteSkillDetail"));
        tap("spriteInfoNav/talentBtn");
        Assert.True(Hand.sees("talent/talentList1"));
    }

    /// <summary>A sprite with fewer talents than places.</summary>
    [Fact]
    public void OnlyATalentHasATip()
    {
        tap("spriteInfoNav/talentBtn");
        UIObject[] places = [.. new[] { "talent/talentList1", "talent/talentList2" }.SelectMany(list => Hand.find<ListView>(list).children)];
        int talents = selected.talentData.talentSerialIdList.size();
        Assert.InRange(talents, 1, places.Length - 1);
        foreach (int place in new[] { talents - 1, talents })
        {
            press(places[place]);
            wait();
            Assert.Equal(place < talents, Hand.sees("TipsSpriteTalentDetail"));
            Assert.False(Hand.sees("TipsWord"));
            Stage.touchEnd(0, 5, 5);
            wait();
        }
    }
}
