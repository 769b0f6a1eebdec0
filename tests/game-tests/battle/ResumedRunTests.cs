using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>The window is closed during a run, in each kind of room.</summary>
public sealed class ResumedRunTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("resumed").FullName;

    public void Dispose() => Directory.Delete(_data, true);

    [Theory]
    [InlineData(1, "commonGroup/goBtn")]
    [InlineData(2, "operationGroup/rest")]
    [InlineData(3, "operationGroup/rest")]
    [InlineData(4, "UISelectedBlessing/selectBtn")]
    [InlineData(5, "operationGroup/rest")]
    public void TheRunGoesOnAtThatRoomsDoor(int roomID, string thing)
    {
        long[] team = closeIn(roomID, fallen: 1);
        using (var game = new RunningGame(_data, showsLoading: true).enter())
        {
            game.play("commonGroup/goBtn");
            // Whoever had fallen stays behind; before the first fight nobody had.
            Assert.Equal(roomID == 1 ? team.Length + 1 : team.Length, Hand.find<SpriteGroup>("UIBattleCenter/spriteGroup").children.OfType<ItemUnit>().Count());
            game.play(thing, "commonGroup/goBtn");
            Assert.Equal(roomID, AdventureSystemUtils.getCurRoomData()!.ID);
            Assert.Empty(game.errors);
        }
    }

    /// <summary>The window was closed between the last one's fall and the board that tells the defeat.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(5)]
    public void ADefeatIsStillTold(int roomID)
    {
        closeIn(roomID, fallen: 3);
        using var game = new RunningGame(_data, showsLoading: true).enter();
        game.play("BoardAdventureExit/getBtn");
        Assert.False(Hand.sees("commonGroup/goBtn"));
        game.play("UIScene/UINavigation", "BoardAdventureExit/getBtn");
        Assert.Empty(game.errors);
    }

    /// <summary>The energy is paid before the door shuts.</summary>
    [Fact]
    public void ARunThatWasPaidForBegins()
    {
        using (RunningGame game = new RunningGame(_data).enter())
        {
            GPlayer.data.user.guideOpenSceneFinish = true;
            OrdinaryRun.begin(EnumAdventureRoomType.init);
            BattleSystemUtils.resetBattleMode();
            UISceneLogic.show(null);
            game.play("UIAdventure");
            EventInitAreaBattleData.create(OrdinaryRun.run.placeID).dispatch();
        }
        using (RunningGame game = new RunningGame(_data, showsLoading: true).enter())
            game.play("UIBattleCenter/commonGroup/goBtn");
    }

    /// <summary>Closes the window in a room; answers who still stands.</summary>
    private long[] closeIn(int roomID, int fallen)
    {
        using var game = new RunningGame(_data).enter();
        OrdinaryRun.begin(EnumAdventureRoomType.init);
        while (AdventureSystemUtils.getCurRoomData()!.ID < roomID)
            EventRefreshRoomData.create(EnumAdventureRoomState.pass, EnumBattleModeType.normal).dispatch();
        GPlayer.data.user.guideOpenSceneFinish = true;
        OrdinaryRun.show();
        game.play("UIBattleCenter");
        game.host.run(3000);
        foreach (AdventureSpriteData sprite in OrdinaryRun.run.adventureSpriteDict.Take(fallen))
            sprite.hp = 0;
        return [.. OrdinaryRun.run.adventureSpriteDict.Where(static sprite => sprite.hp > 0).Select(static sprite => sprite.spriteSerialID)];
    }

    /// <summary>A floor of the tower begins anew, and a duel is over: the friend hasn't waited.</summary>
    [Theory]
    [InlineData(EnumBattleModeType.tower)]
    [InlineData(EnumBattleModeType.pvp)]
    public void OtherBattlesLeadBackToTheTown(int mode)
    {
        using (var game = new RunningGame(_data).enter())
        {
            GPlayer.data.user.guideOpenSceneFinish = true;
            BattleSystemUtils.setBattleMode(mode);
            if (mode == EnumBattleModeType.tower)
                GPlayer.data.adventure.towerBattleData = new TowerModeData();
            game.host.run(3000);
        }
        using (var game = new RunningGame(_data, showsLoading: true).enter())
        {
            Assert.Null(GPlayer.data.adventure.towerBattleData);
            game.play("UIScene/UINavigation");
            Assert.Equal(EnumBattleModeType.none, BattleSystemUtils.battleMode);
            Assert.Empty(game.errors);
        }
    }
}
