using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>What the tutorial explains after the first day, each on its own screen.</summary>
public sealed class LaterLessonsTests : GameTest
{
    private const int _lastOfFirstDay = 10, _level = 20, _sprites = 15, _species = 101, _egg = 80001;

    private readonly List<int> _steps = [];

    [Fact]
    public void EachComesWithItsScreen()
    {
        for (int group = 1; group <= _lastOfFirstDay; group++)
            GuideSystemUtils.closeGuideByGuideKey(group);
        AdventureSystemUtils.initFirstAdventurePlaceData();
        TopGuideCompLogic.show(null);
        UISceneLogic.show(null);
        Assert.Equal([1101], follow());

        GPlayer.data.user.adventureLevelData.level = _level;
        EventAdventureLevelChangeData.create().dispatch();
        AdventureSystemUtils.initFirstAdventurePlaceData();
        GPlayer.data.adventure.areaData.forEachValue(static area => area.level = _level);
        for (int i = 0; i < _sprites; i++)
            EventAddSpriteData.create(SpriteSystemUtils.createSpriteData(_species, GRareType.C, 1)).dispatch();
        Assert.Equal([1901], follow());
        GameC.fgui.removeAll([EnumViewType.Board]);
        Assert.Equal([2001, 2401], follow());
        GameC.fgui.removeAll([EnumViewType.Board]);
        Assert.Equal([1501], follow("UINavigation/shopBtn"));
        Assert.Equal([1801], follow("UINavigation/spriteBtn"));
        Assert.Equal([1301], follow("spriteInfoNav/namePlateBtn"));
        Assert.Equal([1401], follow("spriteInfoNav/talentBtn"));
        Assert.Equal([1701], follow("UINavigation/dispatchBtn"));

        int place = AdventureSystemUtils.getCurAdventurePlaceIdList()[0];
        GPlayer.data.adventure.placeData.get(place)!.placeSize = 2;
        BoardAdventurePlaceDetailLogic.show(new BoardAdventurePlaceDetailData { placeId = place }, null);
        Assert.Equal([2201], follow());
        BoardAdventurePlaceDetailLogic.dispose(-1);
        BoardResSpriteEggOpenLogic.show(new BoardResSpriteEggOpenData { spriteEggID = _egg, spriteSerialID = GPlayer.data.sprite.spriteSerialIdList[^1] }, null);
        Assert.Equal([2301], follow());
        Assert.Empty(_game.errors);
    }

    /// <summary>The town lies in the light at first, and an eager player opens the egg before he is asked.</summary>
    [Fact]
    public void NoneWaitsForAnotherEgg()
    {
        for (int group = 1; group < EnumGuideGroup.hatching; group++)
            GuideSystemUtils.closeGuideByGuideKey(group);
        UserSystemUtils.sendReward(UserSystemUtils.createRes(_egg, 1));
        EventOpenSpriteEggData.create(_egg).dispatch();
        TopGuideCompLogic.show(null);
        UISceneLogic.show(null);
        Assert.Equal(901, follow()[0]);
    }

    /// <summary>The steps that come until nothing has been asked for some seconds.</summary>
    private int[] follow(string tap = "")
    {
        if (tap != "")
            Hand.tap(tap);
        _steps.Clear();
        for (int calm = 0; calm < 40; calm++)
        {
            _game.host.run(100);
            if (GuideFinger.follow(_steps))
                calm = 0;
        }
        return [.. _steps];
    }
}
