using Tarlo.Host;
using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>What only developers see, and the small parts that wait for a screen.</summary>
public sealed class DeveloperTests : GameTest
{
    private void press(params KeyCode[] keys)
    {
        foreach (KeyCode key in keys)
            _game.host.machine.input.pressKey(key);
        _game.host.frame();
        foreach (KeyCode key in keys)
            _game.host.machine.input.releaseKey(key);
        _game.host.frame();
    }

    [Fact]
    public void TheDebugPanelUnfoldsOverEverythingAndFoldsAgain()
    {
        BoardSettingLogic.show(null);
        DebugPanelLogic.show(null);
        _game.host.run(600);
        Assert.False(Hand.sees("DebugPanel/execBtn"));
        Hand.tap("DebugPanel/ctrlGroup/showBtn");
        _game.host.frame();
        Assert.True(Hand.reaches("DebugPanel/execBtn"));
        Hand.tap("DebugPanel/ctrlGroup/hideBtn");
        _game.host.frame();
        Assert.False(Hand.sees("DebugPanel/execBtn"));
        Assert.True(Hand.reaches("BoardSetting/closeBtn"));
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void TheShortcutsGiveAStoneAndASpriteAndTurnTheSignInBack()
    {
        _game.host.run(100);
        var keyboard = (GKeyboardControl)GameC.keyboard;
        int sprites = SpriteSystemUtils.getSpriteCount();
        keyboard.createStoneData();
        keyboard.createSpriteData();
        Assert.Equal((1, sprites + 1), (BagSystemUtils.getStoneDataDict().count, SpriteSystemUtils.getSpriteCount()));
        SignUtils.signReward();
        Assert.True(SignUtils.isTodaySign());
        keyboard.changeSign();
        Assert.Equal((false, 1), (SignUtils.isTodaySign(), SignUtils.getContinuousDays()));
        keyboard.changeSign();
        Assert.Equal(0, SignUtils.getContinuousDays());
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void KeysLightBadgesAndBringPicturesToTheFront()
    {
        BoardTestLogic.show(null);
        SceneUILogic.show(null);
        _game.host.run(600);
        const string badge = "BoardTest/coinRedPoint";
        press(KeyCode.A);
        Assert.True(Hand.sees(badge));
        press(KeyCode.S);
        Assert.False(Hand.sees(badge));
        press(KeyCode.A, KeyCode.S);
        Assert.True(Hand.sees(badge));

        press(KeyCode.D, KeyCode.S);
        var scene = (SceneUI)Stage.find("SceneUI")!;
        Assert.Equal([scene.player, scene.playerItem, scene.monster, scene.monsetItem], scene.children.TakeLast(4));
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void EffectsPlayUntilTheirPoolsAreGone()
    {
        UIShowControlLogic.show(null);
        _game.host.run(600);
        var screen = (UIShowControl)Stage.find("UIShowControl")!;
        int children = screen.numChildren;
        Hand.tap("UIShowControl/hideBox");
        Assert.Equal(children + 1, screen.numChildren);
        Assert.Empty(_game.errors);
        Hand.tap("UIShowControl/showBox");
        Hand.tap("UIShowControl/hideBox");
        Assert.Contains(_game.errors, line => line.Contains("找不到指定pool对象"));
    }

    [Fact]
    public void ThePlacesLevelGoesRoundAndALitButtonLosesItsStroke()
    {
        AdventurePlaceData place = GPlayer.data.adventure.placeData.First();
        BoardAdventurePlaceDetailLogic.show(new BoardAdventurePlaceDetailData { placeId = place.placeId }, null);
        _game.host.run(600);
        var board = (BoardAdventurePlaceDetail)Stage.find("BoardAdventurePlaceDetail")!;
        ItemAdventureHard hard = board.hardBtn;
        int[] needed = GConstant.challengeOpenLevelArr;
        hard.logic.setInfo(place.placeId, 0, needed[1], EnumAdventureHardOpenType.adventurePlace);
        foreach (int level in (int[])[1, 2, 0])
        {
            hard.logic.onHard();
            Assert.Equal((level, level), (place.hard, hard.stateController.selectedIndex));
        }

        Common11Btn button = board.superAdventureBtn;
        float stroke = button.titleLb.stroke;
        button.selected = true;
        Assert.Equal(0, button.titleLb.stroke);
        button.selected = false;
        Assert.Equal(stroke, button.titleLb.stroke);
        Assert.True(stroke > 0);
    }
}
