using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>The ways between two battles: on, back to the starting places, out.</summary>
public sealed class BattleHudTests : GameTest
{
    /// <summary>The team waits in front of a room of that kind.</summary>
    private void waitBefore(int roomType)
    {
        OrdinaryRun.begin(roomType);
        DYAdventureData.shareData.setEndData(false, true);
        OrdinaryRun.show();
        _game.play("commonGroup/goBtn");
        _game.host.run(600);
    }

    [Fact]
    public void TwoHastyTapsLeadOneRoomOn()
    {
        waitBefore(EnumAdventureRoomType.init);
        Hand.tap("commonGroup/goBtn");
        _game.host.run(100);
        Hand.tap("commonGroup/goBtn");
        _game.play("operationGroup/rest");
        Assert.Equal(2, AdventureSystemUtils.getCurRoomData()!.ID);
        Assert.Empty(_game.errors);
    }

    /// <summary>A moment after the first tap the other button is on its way out, or a board on its way in.</summary>
    [Theory]
    [InlineData("goBtn", "posBtn")]
    [InlineData("goBtn", "backBtn")]
    [InlineData("goBtn", "advStrengthenBtn")]
    [InlineData("posBtn", "goBtn")]
    [InlineData("posBtn", "bagBtn")]
    [InlineData("bagBtn", "goBtn", "BoardBattleBag")]
    [InlineData("bagBtn", "advStrengthenBtn", "BoardBattleBag")]
    [InlineData("backBtn", "goBtn", "BoardMessageBox")]
    [InlineData("backBtn", "backBtn", "BoardMessageBox")]
    public void OfTwoHastyTapsTheFirstCounts(string first, string second, string? board = null)
    {
        waitBefore(EnumAdventureRoomType.leader);
        AdventureSpriteData sprite = OrdinaryRun.run.adventureSpriteDict.First();
        sprite.row = 3;
        tap(first);
        _game.host.run(70);
        tap(second);
        _game.host.run(2000);
        Assert.Equal(board, GameViews.screens.Keys.SingleOrDefault(static name => name.StartsWith("Board", StringComparison.Ordinal) && Hand.sees(name)));
        Assert.Equal(first == "posBtn", sprite.row == sprite.initRow);
        Assert.Equal(first == "posBtn", Hand.reaches("commonGroup/goBtn"));
        Assert.Equal(first == "goBtn", _game.host.runUntil(static () => Hand.sees("operationGroup/rest")));
        Assert.Empty(_game.errors);

        void tap(string name)
        {
            UIObject button = Hand.find("commonGroup/" + name);
            Host.Vector2 middle = button.localToRoot(new Host.Vector2(button.width / 2, button.height / 2));
            _game.host.tap(middle.x, middle.y);
        }
    }

    [Fact]
    public void ASuperAdventureStaysTicked()
    {
        GPlayer.data.adventure.placeData.get(AdventureSystemUtils.getCurAdventurePlaceIdList()[0])!.isSuperAdventure = true;
        waitBefore(EnumAdventureRoomType.init);
        var button = (Common11Btn)Hand.find("commonGroup/superAdventureBtn");
        Assert.True(button.selected);
        Hand.tap("commonGroup/superAdventureBtn");
        Assert.True(button.selected);
    }

    [Fact]
    public void WhoHasMovedGoesBackToTheStart()
    {
        waitBefore(EnumAdventureRoomType.lucky);
        Hand.tap("commonGroup/posBtn");
        _game.host.run(200);
        Assert.Equal("已经在初始站位了", Hand.read("TopTextInfo/info"));
        AdventureSpriteData sprite = OrdinaryRun.run.adventureSpriteDict.First();
        sprite.row = 3;
        Hand.tap("commonGroup/posBtn");
        _game.host.run(1500);
        Assert.Equal(sprite.initRow, sprite.row);
        Assert.True(Hand.reaches("commonGroup/goBtn"));
        Assert.Empty(_game.errors);
    }

    /// <summary>Who leaves before the first fight has found nothing that a board could list.</summary>
    [Theory]
    [InlineData(EnumAdventureRoomType.init, false)]
    [InlineData(EnumAdventureRoomType.lucky, true)]
    public void LeavingShowsWhatWasFound(int roomType, bool hasBoard)
    {
        waitBefore(roomType);
        Hand.tap("commonGroup/backBtn");
        _game.play("BoardMessageBox");
        _game.host.run(600);
        Hand.tap("BoardMessageBox/dangerBtn");
        _game.play(hasBoard ? "BoardAdventureExit/getBtn" : "UINavigation");
        // Settled with the board: the window may be closed now.
        Assert.Equal(EnumBattleModeType.none, BattleSystemUtils.battleMode);
        _game.play("UINavigation", "BoardAdventureExit/getBtn");
        Assert.Empty(_game.errors);
    }

    /// <summary>No fight begins any more, however its sides come in.</summary>
    [Theory]
    [InlineData(EnumBattleType.contactBattle)]
    [InlineData(EnumBattleType.sneakBattle)]
    [InlineData(EnumBattleType.surpriseBattle)]
    public void TheTeamCanLeaveWhileItComesIn(int battleType)
    {
        OrdinaryRun.begin(EnumAdventureRoomType.leader);
        AdventureSystemUtils.getCurRoomData()!.battleType = battleType;
        OrdinaryRun.show();
        _game.play("commonGroup/backBtn");
        _game.host.run(300);
        Hand.tap("commonGroup/backBtn");
        _game.host.run(100);
        Hand.tap("BoardMessageBox/dangerBtn");
        _game.play("BoardAdventureExit/getBtn");
        _game.host.run(2000);
        Assert.Empty(_game.errors);
    }

    /// <summary>The small menu hands on one operation, a moment after it has gone.</summary>
    [Theory]
    [InlineData("upBtn", EnumUnitOperate.move)]
    [InlineData("restBtn", 0)]
    [InlineData("skillBtn1", EnumUnitOperate.spellSkill)]
    public void TheSmallMenuOffersWhatAUnitCanDo(string button, int operation)
    {
        waitBefore(EnumAdventureRoomType.init);
        AdventureSpriteData sprite = OrdinaryRun.run.adventureSpriteDict.First();
        var spellable = new SList<int>();
        spellable.add(GSpriteInfoConfig.getG(sprite.spriteCfgId)!.skillArr[0]);
        var menu = OperationMenu.create("none")!;
        Stage.root.addChild(menu);
        int chosen = 0;
        menu.logic.setInfo(sprite.spriteSerialID, 2, operate => chosen = operate.operateType, [true, false, true], spellable);
        Hand.tap("OperationMenu/" + button);
        _game.host.run(300);
        Assert.Equal((operation == 0, 0), (menu.visible, chosen));
        _game.host.run(400);
        Assert.Equal(operation, chosen);
        menu.Dispose();
    }
}
