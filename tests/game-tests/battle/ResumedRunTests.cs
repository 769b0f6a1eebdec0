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
        long[] team;
        using (var game = new RunningGame(_data).enter())
        {
            OrdinaryRun.begin(EnumAdventureRoomType.init);
            while (AdventureSystemUtils.getCurRoomData()!.ID < roomID)
                EventRefreshRoomData.create(EnumAdventureRoomState.pass, EnumBattleModeType.normal).dispatch();
            GPlayer.data.user.guideOpenSceneFinish = true;
            OrdinaryRun.show();
            game.play("UIBattleCenter");
            OrdinaryRun.run.adventureSpriteDict.getValueList()[0].hp = 0;
            team = [.. OrdinaryRun.run.adventureSpriteDict.Where(sprite => sprite.hp > 0).Select(sprite => sprite.spriteSerialID)];
            game.host.run(3000);
        }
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
