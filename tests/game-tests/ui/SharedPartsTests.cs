using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>Badges, cells, the popup of rewards, the tabs and the tutorial's overlay.</summary>
public sealed class SharedPartsTests : GameTest
{
    private const int _egg = 80001, _bag = 11, _eggTag = 12, _playerTag = 18, _achievementTag = 19, _signTag = 20;

    /// <summary>Any board brings the package that the parts lie in.</summary>
    private void load()
    {
        BoardMessageBoxLogic.show("", "", "", "", null, null);
        _game.host.run(200);
    }

    private static ItemRedPoint badge(int tag)
    {
        ItemRedPoint badge = ItemRedPoint.create("none")!;
        badge.visible = false;
        badge.logic.initConfigData(tag);
        return badge;
    }

    private static RewardData reward(int type, int id, int count) => new() { rewardType = type, resID = id, count = count };

    // ---- badges ----

    [Fact]
    public void ABadgeLightsWhatStandsAboveIt()
    {
        load();
        int achieved = 0, signed = 0;
        ItemRedPoint parent = badge(_playerTag), achievement = badge(_achievementTag), sign = badge(_signTag);
        achievement.logic.addRefreshConditionFunc(() => achieved);
        int serial = sign.logic.addRefreshConditionFunc(() => signed);

        (achieved, signed) = (3, 1);
        achievement.logic.refreshRed();
        sign.logic.refreshRed();
        Assert.Equal((true, true, true, "3"), (parent.visible, achievement.visible, sign.visible, achievement.numLb.text));
        achieved = 0;
        achievement.logic.refreshRed();
        Assert.Equal((true, false), (parent.visible, achievement.visible));
        Assert.True(sign.logic.removeRefreshConditionFunc(serial));
        Assert.False(sign.logic.removeRefreshConditionFunc(serial));
        sign.logic.refreshRed();
        Assert.Equal((false, false), (parent.visible, sign.visible));

        sign.logic.initConfigData(_eggTag);
        Assert.Contains(_game.log.errors, line => line.Contains("绑定 tag 不可更换"));
        parent.Dispose();
        achieved = 1;
        achievement.logic.refreshRed();
        Assert.True(achievement.visible);
    }

    // ---- cells ----

    [Fact]
    public void ACellThatShowsAnotherRecordTakesItsEggFromTheBagsBadge()
    {
        load();
        ItemRedPoint bag = badge(_bag);
        ItemCommonRes cell = ItemCommonRes.create("none")!;
        var egg = new ResData { resID = _egg, count = 2 };
        for (int i = 0; i < 5; i++)
            cell.logic.setInfo(egg, EnumItemCommonResShowType.bag);
        Assert.Equal((true, true, "2"), (bag.visible, cell.redPointTip.visible, cell.redPointTip.numLb.text));
        cell.logic.setInfo(new ResData { resID = EnumResId.gold, count = 1 }, EnumItemCommonResShowType.bag);
        Assert.Equal((false, false), (bag.visible, cell.redPointTip.visible));
        cell.logic.setInfo(egg, EnumItemCommonResShowType.bag);
        cell.logic.setInfo(reward(EnumRewardType.res, _egg, 1), EnumItemCommonResShowType.showReward);
        Assert.False(bag.visible);
        cell.logic.setInfo(egg, EnumItemCommonResShowType.bag);
        cell.logic.setInfo(null, EnumItemCommonResShowType.bag);
        Assert.Equal((false, 0), (bag.visible, cell.itemController.selectedIndex));
    }

    [Fact]
    public void ThePopupAddsUpInCopiesAndLeavesOutWhatIsNothing()
    {
        var rewards = new SList<RewardData>();
        RewardData gold = reward(EnumRewardType.res, EnumResId.gold, 5);
        foreach (RewardData? each in (RewardData?[])[gold, reward(EnumRewardType.res, EnumResId.gold, 7), null, reward(0, 1, 1), reward(EnumRewardType.item, EnumResId.gold, 1)])
            rewards.add(each!);
        BoardGetRewardLogic.show(new BoardGetRewardData { resultList = rewards }, null);
        _game.host.run(600);
        ListView list = Hand.find<ListView>("BoardGetReward/rewardList");
        Assert.Equal(["12", "1"], list.children.Select(cell => ((ItemCommonRes)cell).numLb.text));
        Assert.Equal(5, (int)gold.count);
    }

    // ---- rules that battles teach ----

    [Fact]
    public void ARuleIsTaughtTheFirstTimeItComesUp()
    {
        SMap<int, bool> known = GPlayer.data.adventure.adventureTeachDataMap;
        known.clear();
        GBattleSkillConfig skill = GBattleSkillConfig.getGDic()!.First(row => row.specialArr.Length > 0 && row.specialArr[0] <= 10);
        int special = 500 + skill.specialArr[0];
        BattleTeachPointHandle.triggerTeachPoint(skill, EnumUnitFaction.monster);
        Assert.False(known.contains(special));
        BattleTeachPointHandle.triggerTeachPoint(skill, EnumUnitFaction.player);
        Assert.False(known.get(special));
        Assert.True(known.contains(special));
        known.put(special, true);
        BattleTeachPointHandle.triggerTeachPoint(skill, EnumUnitFaction.player);
        Assert.True(known.get(special));
        var refused = new OperateBtnInfos.SkillInfo { notSpellType = EnumNotSpellSkillType.CD };
        BattleTeachPointHandle.triggerTeachPoint(refused, skill.key);
        Assert.True(known.contains(204));
    }

    // ---- the town ----

    [Fact]
    public void ALockedTabSnapsBackAndSendsNothing()
    {
        UISceneLogic.show(null);
        _game.host.run(500);
        Controller page = Hand.find<UIScene>("UIScene").moduleController;
        Hand.tap("UINavigation/shopBtn");
        Assert.Equal((3, 3), (page.selectedIndex, Hand.find<UINavigation>("UINavigation").navigationController.selectedIndex));
        Assert.Contains("解锁", Hand.read("TopTextInfo/info"));
        Hand.tap("UINavigation/packBtn");
        Assert.Equal(4, page.selectedIndex);
        Hand.tap("UINavigation/dispatchBtn");
        Assert.Equal((4, 4), (page.selectedIndex, Hand.find<UINavigation>("UINavigation").navigationController.selectedIndex));
        Assert.Empty(_game.errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AScreenThatCantBeBuiltIsOfferedAgain(bool throws)
    {
        int tries = 0;
        GFGUIUtils.enterScreen(over =>
        {
            if (++tries == 1 && throws)
                throw new InvalidOperationException("behind the door");
            over(tries == 2);
        });
        _game.host.run(1500);
        Assert.Equal("界面加载失败", Hand.read("SystemMessage/contentLb"));
        RunningGame.answer();
        _game.host.run(1500);
        Assert.Equal((2, false, false), (tries, Hand.sees("SystemMessage"), Hand.sees("SystemTransformScene")));
    }

    /// <summary>Its energy is spent by then.</summary>
    [Fact]
    public void ARunWhoseScreenCantBeBuiltIsOfferedAgain()
    {
        UISceneLogic.show(null);
        _game.host.run(500);
        EventInitTowerBattleData.create().dispatch();
        TowerModeData run = GPlayer.data.adventure.towerBattleData!;
        SList<AdventureRoomData> rooms = run.adventureRoomList;
        run.adventureRoomList = null!;
        _game.host.run(1500);
        Assert.Equal("界面加载失败", Hand.read("SystemMessage/contentLb"));
        run.adventureRoomList = rooms;
        RunningGame.answer();
        _game.host.run(1500);
        Assert.True(Hand.sees("UIBattleCenter"));
    }

    // ---- the tutorial's overlay ----

    [Fact]
    public void AStepTakesOnlyTheTapItAsksForAndGoesWithItsThing()
    {
        UISceneLogic.show(null);
        TopGuideCompLogic.show(null);
        // The town lies in the light for a while first.
        _game.host.run(4000);
        Assert.Equal(801, GuideSystemUtils.currGuideID);
        Controller page = Hand.find<UIScene>("UIScene").moduleController;
        Hand.tap("UINavigation/spriteBtn");
        Hand.tap("UIPlayerInfo/setBtn");
        _game.host.run(300);
        Assert.Equal((3, false, 801), (page.selectedIndex, Hand.sees("BoardSetting"), GuideSystemUtils.currGuideID));

        UIObject target = Hand.find("UINavigation/packBtn");
        target.visible = false;
        _game.host.run(300);
        Assert.Equal((-1, false), (GuideSystemUtils.currGuideID, Hand.sees("TopGuideComp/guideContent")));
        // What is on its way out takes no taps, so no step points at it.
        (target.visible, target.parent!.inert) = (true, true);
        _game.host.run(1000);
        Assert.Equal(-1, GuideSystemUtils.currGuideID);
        target.parent.inert = false;
        _game.host.run(1000);
        Assert.Equal(801, GuideSystemUtils.currGuideID);
        Hand.tap(target);
        Assert.Equal(4, page.selectedIndex);
        Assert.NotEqual(801, GuideSystemUtils.currGuideID);
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void TheDarknessGoesWhileASkillIsExplained()
    {
        UISceneLogic.show(null);
        TopGuideCompLogic.show(null);
        _game.host.run(4000);
        UIObject darkness = Hand.find("TopGuideComp/guideContent");
        Assert.Equal(1, darkness.alpha);
        BoardSpriteSkillDetailLogic.show(new BoardSpriteSkillDetailData { skillId = GBattleSkillConfig.getGDic()!.First().key, originActionType = EnumOriginActionType.SkillBtn }, null);
        _game.waitFor(() => darkness.alpha == 0);
        BoardSpriteSkillDetailLogic.dispose(-1);
        _game.host.run(300);
        Assert.Equal(1, darkness.alpha);
    }
}
