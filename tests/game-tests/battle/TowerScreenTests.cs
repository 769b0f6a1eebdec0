using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>A floor of the tower with two battles, placed and played with a finger.</summary>
public sealed class TowerScreenTests : IDisposable
{
    private static readonly string[] _orders = ["operationGroup/skill3", "operationGroup/skill2", "operationGroup/skill1", "operationGroup/rest"];

    private readonly string _data = Directory.CreateTempSubdirectory("tower").FullName;

    public void Dispose() => Directory.Delete(_data, true);

    [Fact]
    public void EachBattleIsFoughtByOtherKindsAndTheFloorIsPaidOnce()
    {
        using var game = new RunningGame(_data).enter();
        int[] kinds = [.. GSpriteInfoConfig.getGDic().Where(row => row.isOpen == 1).Select(row => row.id).Take(8)];
        foreach (int kind in kinds)
            SpriteSystemUtils.addSprite(SpriteSystemUtils.createSpriteData(kind, GRareType.SSS, 50));
        int floor = GPlayer.data.adventure.towerLayer = GTowerConfig.getGDic().Where(row => row.roomNum == 2).Min(row => row.key);
        UISceneLogic.show(null);
        game.waitFor(() => Hand.sees("UIScene"));
        BoardSpaceTowerPlaceDetailLogic.show(null);
        game.waitFor(() => Hand.sees("BoardSpaceTowerPlaceDetail"));
        game.host.run(1000);
        int energy = UserSystemUtils.getEnergy(), gold = UserSystemUtils.getGold();
        Hand.tap("BoardSpaceTowerPlaceDetail/goBtn");
        game.host.run(500);
        if (Hand.sees("BoardMessageBox"))
            Hand.tap("BoardMessageBox/confirmBtn");

        for (int battle = 0; battle < 2; battle++)
        {
            game.play("unitsGroup/TowerSlot", _orders);
            for (int i = 0; i < 3; i++)
            {
                game.play("BoardAdventureSpriteSelect/spriteList/ItemSprite", "unitsGroup/TowerSlot");
                game.host.run(500);
                Hand.tap("BoardAdventureSpriteSelect/spriteList/ItemSprite");
                game.host.run(1000);
            }
            Assert.False(Hand.sees("unitsGroup/TowerSlot"));
            if (battle == 0)
                sendAllAway(game);
            Hand.tap("commonGroup/goBtn");
            Assert.True(game.host.runUntil(() => Hand.sees("operationGroup/rest")));
            Assert.Equal("第 1 回合", Hand.read("battleGroup/roundInfoLb"));
        }
        game.play("BoardTowerBattleFinish", _orders);
        Assert.Equal(6, GPlayer.data.adventure.towerBattleData!.adventureSpriteDict.SelectMany(team => team).Select(sprite => sprite.spriteCfgId).Distinct().Count());
        // Meant for a skill.
        Hand.tap("BoardTowerBattleFinish");
        game.host.run(1000);
        Hand.tap("BoardTowerBattleFinish");
        game.play("UIScene/UINavigation");
        Assert.Null(GPlayer.data.adventure.towerBattleData);
        Assert.Equal((floor + 1, energy - GConstant.towerPowerCost), ((int)GPlayer.data.adventure.towerLayer, UserSystemUtils.getEnergy()));
        Assert.True(UserSystemUtils.getGold() > gold);
        Assert.Empty(game.errors);
    }

    [Fact]
    public void AboveTheLastFloorTheBoardPromisesNothing()
    {
        using var game = new RunningGame(_data).enter();
        GPlayer.data.adventure.towerLayer = AdventureSystemUtilsTowerMode.getMaxTowerLayer() + 1;
        BoardSpaceTowerPlaceDetailLogic.show(null);
        game.waitFor(() => Hand.sees("BoardSpaceTowerPlaceDetail/topLb"));
        Assert.DoesNotContain(Hand.readAll(), static text => text.Contains('{'));
        Assert.False(Hand.sees("BoardSpaceTowerPlaceDetail/rewardList"));
    }

    /// <summary>With nobody left there is no way on; the same team comes back.</summary>
    private static void sendAllAway(RunningGame game)
    {
        SList<AdventureSpriteData> team = AdventureSystemUtilsTowerMode.getCurRoomSpriteList()!;
        (long id, int row, int column)[] places = [.. team.Select(sprite => (sprite.spriteSerialID, sprite.row, sprite.col))];
        foreach (var (id, _, _) in places)
            EventRemoveAdventureSpriteData.create(id, EnumBattleModeType.tower).dispatch();
        Hand.tap("commonGroup/goBtn");
        game.host.run(1000);
        Assert.Equal((false, 1), (Hand.reaches("commonGroup/goBtn"), AdventureSystemUtils.getCurRoomData()!.ID));
        foreach (var (id, row, column) in places)
            EventAddAdventureSpriteData.create(id, EnumBattleModeType.tower, (row, column)).dispatch();
        game.host.run(1000);
    }
}
