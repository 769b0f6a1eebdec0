using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>The choice that a statue offers.</summary>
public sealed class BlessingChoiceTests : GameTest
{
    public BlessingChoiceTests()
    {
        OrdinaryRun.begin(EnumAdventureRoomType.lucky);
        enter();
    }

    private void enter()
    {
        OrdinaryRun.show();
        _game.play("UISelectedBlessing");
        _game.host.run(600);
    }

    private static AdventureBlessingData[] offered => [.. new[] { "left", "center", "right" }.Select(side => Hand.find<ItemBlessing>("UISelectedBlessing/" + side + "Blessing").logic.getBlessingData()!)];

    [Fact]
    public void TheMiddleCardHealsWhoStands()
    {
        AdventureSpriteData[] team = [.. OrdinaryRun.run.adventureSpriteDict];
        (team[0].hp, team[1].hp) = (team[0].maxHp / 2, 0);
        Hand.tap("UISelectedBlessing/centerBlessing");
        Hand.tap("UISelectedBlessing/selectBtn");
        _game.host.run(600);
        Assert.Equal(team[0].maxHp * (0.5f + GAdventureBlessingConfig.getG(1)!.attributeValue), team[0].hp, 0.01f);
        Assert.Equal(0, team[1].hp);
        Assert.False(Hand.sees("UISelectedBlessing"));
        Assert.Equal(EnumAdventureRoomState.pass, AdventureSystemUtils.getLastPassRoomData()!.state);
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void ACardThatNobodyCanTakeTellsWhyAndIsRefused()
    {
        int[] team = [.. OrdinaryRun.run.adventureSpriteDict.Select(sprite => sprite.element)];
        AdventureSystemUtils.getCurRoomData()!.blessingList![0].elementType = Enumerable.Range(1, 5).First(element => !team.Contains(element));
        UIBattleCenterLogic.dispose(-1);
        UISelectedBlessingLogic.dispose(-1);
        enter();
        Hand.tap("UISelectedBlessing/leftBlessing");
        _game.host.run(200);
        Assert.StartsWith("队伍内缺少", Hand.read("TopTextInfo/info"));
        Hand.tap("UISelectedBlessing/selectBtn");
        _game.host.run(600);
        Assert.True(Hand.sees("UISelectedBlessing"));
        Assert.Empty(OrdinaryRun.run.adventureBlessingList);
    }

    /// <summary>The window was closed beside the tutorial's statue: its lesson stays open, and could never end here.</summary>
    [Fact]
    public void NoLessonOfTheTutorialHoldsAnOrdinaryRun()
    {
        GuideGroup lesson = GPlayer.data.guide.guideGroupDict.get(GGuideConfig.getG(501)!.groupIndex)!;
        (lesson.state, lesson.progress) = (EnumGuideState.active, 0);
        TopGuideCompLogic.show(null);
        _game.host.run(2000);
        Hand.tap("UISelectedBlessing/centerBlessing");
        Hand.tap("UISelectedBlessing/selectBtn");
        _game.host.run(600);
        Assert.False(Hand.sees("UISelectedBlessing"));
    }

    [Fact]
    public void TheOfferStaysWhileTheRoomDoes()
    {
        int[] before = [.. offered.Select(card => card.blessingID)];
        UIBattleCenterLogic.dispose(-1);
        UISelectedBlessingLogic.dispose(-1);
        enter();
        Assert.Equal(before, offered.Select(card => card.blessingID));
    }

    /// <summary>Whether a video is left for it, the offer tells.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoLikesAnElementOfThePlaceMayDrawAnew(bool likesOne)
    {
        GPlayer.data.user.adData.isFreeAd = true;
        SList<int> elements = GAdventurePlaceConfigEx.placeBlessSMap.get(OrdinaryRun.run.placeID)!;
        foreach (AdventureSpriteData sprite in OrdinaryRun.run.adventureSpriteDict)
            sprite.spriteCfgId = GSpriteInfoConfig.getGDic().First(kind => elements.contains(kind.likeElement) == likesOne).id;
        UISelectedBlessingLogic.dispose(-1);
        _game.host.run(600);
        UISelectedBlessingLogic.show(null);
        _game.host.run(600);
        Assert.Equal(likesOne, Hand.sees("UISelectedBlessing/refreshBlessingBtn"));
    }

    [Fact]
    public void OnlyTheGroundThatIsShownStaysLoaded()
    {
        string[] grounds = [.. GAdventurePlaceConfig.getG(OrdinaryRun.run.placeID)!.backName.Select(static ground => ground.Split('/')[0])];
        Assert.NotEqual(grounds[0], grounds[1]);
        ItemBackgroundGroup view = Hand.find<ItemBackgroundGroup>("UIBattleCenter/backGroundGroup");
        for (int room = 0; room < 3; room++)
        {
            string before = view.battleBg.url;
            view.logic.refreshInfo(OrdinaryRun.run.placeID);
            _game.waitFor(() => view.battleBg.url != before);
            Assert.Equal(1, grounds.Sum(FGUIResLoader.getRefCount));
        }
        UIBattleCenterLogic.dispose(-1);
        _game.host.run(600);
        Assert.Equal(0, grounds.Sum(FGUIResLoader.getRefCount));
    }

    /// <summary>After a new draw both cards that were touched may be locked.</summary>
    [Fact]
    public void AChoiceWithNoWayBackIsEmpty()
    {
        ItemBlessing[] sides = [Hand.find<ItemBlessing>("UISelectedBlessing/leftBlessing"), Hand.find<ItemBlessing>("UISelectedBlessing/rightBlessing")];
        foreach (ItemBlessing card in sides)
        {
            card.mask.visible = false;
            Hand.tap(card);
        }
        foreach (ItemBlessing card in sides)
            card.mask.visible = true;
        Hand.tap("UISelectedBlessing/leftBlessing");
        Assert.Equal(0, Hand.find<UISelectedBlessing>("UISelectedBlessing").selectController.selectedIndex);
        Assert.False(Hand.reaches("UISelectedBlessing/selectBtn"));
    }
}
