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
        int energy = UserSystemUtils.getEnergy(), gold = UserSystemUtils.getGold();
        enterFloor(game);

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
    public void OnlyAWholeTeamSetsOutAndThenItStays()
    {
        using var game = new RunningGame(_data).enter();
        foreach (int kind in GSpriteInfoConfig.getGDic().Where(row => row.isOpen == 1).Select(row => row.id).Take(4))
            SpriteSystemUtils.addSprite(SpriteSystemUtils.createSpriteData(kind, GRareType.SSS, 50));
        long[] sprites = [.. GPlayer.data.sprite.spriteSerialIdList.TakeLast(4)];
        // The team of an earlier attempt comes back by itself.
        var earlier = new SList<TowerSpriteRoomInfo>();
        for (int row = 1; row <= 3; row++)
            earlier.add(new TowerSpriteRoomInfo { spriteSerialID = sprites[row - 1], spriteCfgID = SpriteSystemUtils.getSpriteDataBySerialId(sprites[row - 1])!.spriteCfgId, coorX = row, coorY = 3 });
        GPlayer.data.adventure.towerRoomSpriteInfoSMap.put(1, earlier);
        enterFloor(game);
        game.play("commonGroup/goBtn");
        game.host.run(1000);

        choose(game, sprites[0], sprites[3]);
        Assert.Equal((true, false), look(game));
        choose(game, sprites[3], sprites[3]);
        Hand.tap("commonGroup/goBtn");
        Assert.Equal((false, true), look(game));
        Assert.Equal(1, AdventureSystemUtils.getCurRoomData()!.ID);
        choose(game, 0, sprites[0]);
        Assert.Equal((true, false), look(game));

        Hand.tap("commonGroup/goBtn");
        game.host.frame();
        Hand.tap("commonGroup/clearBtn");
        Assert.True(game.host.runUntil(() => Hand.sees("operationGroup/rest")));
        Assert.Equal((false, false), look(game));
        Assert.Equal(sprites[..3].Order(), AdventureSystemUtilsTowerMode.getCurRoomSpriteList()!.Select(sprite => sprite.spriteSerialID).Order());
        Assert.Empty(game.errors);
    }

    /// <summary>Taps the card of a sprite, 0 for a free place, and then a sprite in the list.</summary>
    private static void choose(RunningGame game, long card, long sprite)
    {
        Hand.tap(Hand.find<SpriteGroup>("unitsGroup/spriteGroup").children.OfType<ItemUnit>().First(unit => !unit.logic.isOpponent && unit.logic.getSDSerialID() == card));
        game.play("BoardAdventureSpriteSelect/spriteList/ItemSprite");
        game.host.run(500);
        Hand.tap(Hand.find<ListView>("BoardAdventureSpriteSelect/spriteList").children.OfType<ItemSprite>().First(cell => cell.logic.spriteSerialId == sprite));
    }

    /// <summary>Whether there is a way on, and a free place.</summary>
    private static (bool canGo, bool hasPlace) look(RunningGame game)
    {
        game.host.run(1000);
        return (Hand.reaches("commonGroup/goBtn"), Hand.sees("unitsGroup/TowerSlot"));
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

    private static void enterFloor(RunningGame game)
    {
        UISceneLogic.show(null);
        game.waitFor(() => Hand.sees("UIScene"));
        BoardSpaceTowerPlaceDetailLogic.show(null);
        game.waitFor(() => Hand.sees("BoardSpaceTowerPlaceDetail"));
        game.host.run(1000);
        Hand.tap("BoardSpaceTowerPlaceDetail/goBtn");
        game.host.run(500);
        if (Hand.sees("BoardMessageBox"))
            Hand.tap("BoardMessageBox/confirmBtn");
    }
}
