namespace Tarlo.Tests;

public class AdventureTests(RunningGame running) : RulesTest(running)
{
    private static AreaBattleData run => save.adventure.curAreaBattleData;

    private static int start()
    {
        foreach (long id in save.sprite.spriteSerialIdList)
        {
            EventAddAdventureSpriteData.create(id, EnumBattleModeType.normal, default).dispatch();
            EventAdventureSpriteRowData.create(id, 2).dispatch();
        }
        int place = AdventureSystemUtils.getCurAdventurePlaceIdList()[0];
        EventInitAreaBattleData.create(place).dispatch();
        return place;
    }

    private static void pass() => EventRefreshRoomData.create(EnumAdventureRoomState.pass, EnumBattleModeType.normal).dispatch();

    [Fact]
    public void ThePlacesLieInDifferentAreasAndTheFirstIsSmall()
    {
        save.adventure.advNum = 1000;
        for (int i = 0; i < 50; i++)
        {
            EventRefreshPlaceData.create().dispatch();
            Assert.Equal(3, save.adventure.placeData.Select(place => GAdventurePlaceConfig.getG(place.placeId)!.area).Where(area => area <= 5).Distinct().Count());
            Assert.Contains(save.adventure.placeData, place => place.placeSize == AdventurePlaceSize.small);
        }
    }

    [Fact]
    public void RoomsOpenOneAfterAnother()
    {
        start();
        Assert.All(run.adventureSpriteDict, sprite => Assert.Equal((2, sprite.maxHp), (sprite.initRow, sprite.hp)));
        Assert.All(run.adventureRoomList.Where(room => room.type >= EnumAdventureRoomType.battle), room =>
        {
            Assert.Equal(EnumBattleType.contactBattle, room.battleType);
            Assert.Equal(3, room.monsterInfo!.monsterIDs.size());
            if (room.type == EnumAdventureRoomType.leader)
                Assert.All(room.monsterInfo.enemyTypes, type => Assert.Equal(GEnemyType.Leader, type));
        });
        EventRefreshRoomData.create(EnumAdventureRoomState.notpass, EnumBattleModeType.normal).dispatch();
        Assert.Equal(1, AdventureSystemUtils.getCurRoomData()!.ID);
        pass();
        Assert.Equal((2, 1), (AdventureSystemUtils.getCurRoomData()!.ID, AdventureSystemUtils.getLastPassRoomData()!.ID));
    }

    /// <summary>A second tap on the victory board must not pay again.</summary>
    [Fact]
    public void ARoomPaysOnceAndTheRunAtItsEnd()
    {
        int place = start();
        int area = GAdventurePlaceConfig.getG(place)!.area;
        pass();
        var rewards = new SList<RewardData>();
        rewards.add(UserSystemUtils.createRes(EnumResId.gold, 10));
        for (int i = 0; i < 2; i++)
            EventAdventureRoomRewardData.create(rewards).dispatch();
        pass();
        EventAdventureRoomRewardData.create(rewards).dispatch();
        Assert.Equal(0, UserSystemUtils.getGold());
        EventExitAdventureData.create(true).dispatch();
        Assert.Equal((20, 0, 1, true), (UserSystemUtils.getGold(), run.placeID, save.adventure.advNum, save.adventure.firstWin));
        Assert.True(AdventureSystemUtils.getAdventureAreaData(area)! is { } grown && (grown.exp > 0 || grown.level > 1));
        Assert.Equal((EnumBattleModeType.none, 3, EnumGameLeveingState.free), (save.adventure.battleMode, run.adventureSpriteSerialIdList.size(), save.adventure.gameLevelingData.state));
        EventExitAdventureData.create(true).dispatch();
        Assert.Equal((20, 1), (UserSystemUtils.getGold(), save.adventure.advNum));
    }

    /// <summary>A player who rises with the run gets no more than the end board told.</summary>
    [Fact]
    public void AnAreaGrowsByWhatWasTold()
    {
        int area = GAdventurePlaceConfig.getG(start())!.area;
        AdventureAreaData grown = AdventureSystemUtils.getAdventureAreaData(area)!;
        AdventureLevelData player = UserSystemUtils.getAdventureLevelData();
        (int level, int told) = (player.level, AdventureSystemUtils.getAdventureAreaExp());
        player.curAdvExp = GAdventureLevelConfig.getG(level)!.advExp - 1;
        EventExitAdventureData.create(true).dispatch();
        int passed = Enumerable.Range(1, grown.level.v - 1).Sum(row => GAdventureAreaLevelConfig.getG(row)!.areaExp);
        Assert.Equal((level + 1, told), (player.level.v, passed + grown.exp.v));
    }

    /// <summary>The end board asks before the run is settled, and then promises nothing.</summary>
    [Fact]
    public void AnAreaThatWaitsForTheTowerKeepsNothing()
    {
        AdventureAreaData area = AdventureSystemUtils.getAdventureAreaData(GAdventurePlaceConfig.getG(start())!.area)!;
        Assert.False(AdventureSystemUtils.isRunAreaAtLimit());
        area.level = AdventureSystemUtilsTowerMode.getMaxAreaLevelByTowerLayer();
        Assert.True(AdventureSystemUtils.isRunAreaAtLimit());
        EventExitAdventureData.create(true).dispatch();
        Assert.Equal(0, area.exp.v);
    }

    [Fact]
    public void ALostRunPaysItsBagOnly()
    {
        start();
        pass();
        var rewards = new SList<RewardData>();
        rewards.add(UserSystemUtils.createRes(EnumResId.gold, 10));
        EventAdventureRoomRewardData.create(rewards).dispatch();
        EventExitAdventureData.create(false).dispatch();
        Assert.Equal((10, 0, 0), (UserSystemUtils.getGold(), save.adventure.advNum, UserSystemUtils.getAdventureLevelData().curAdvExp.v));
    }

    /// <summary>The cap of the tower holds an area back; what is gained there is lost.</summary>
    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(1, 2, 2)]
    [InlineData(2, 9, 3)]
    [InlineData(9, 2, 2)]
    public void AreasGrowUnderTheirCap(int levelsWorth, int cap, int expected)
    {
        AdventureAreaData area = AdventureSystemUtils.getAdventureAreaData(GElementType.Ice)!;
        for (int level = 1; level <= levelsWorth; level++)
            area.exp += GAdventureAreaLevelConfig.getG(level)!.areaExp;
        AdventureSystemUtils.updateAdventureAreaLevel(area, cap);
        Assert.Equal((expected, 0), (area.level.v, area.exp.v));
        if (expected > 1)
            Assert.Equal(expected, AchievementSystemUtils.getAchievementProgress(GAchievementType.IceLandLevel));
    }

    /// <summary>It couldn't be switched off. Older saves may hold one.</summary>
    [Fact]
    public void AChallengeGoesWithTheLevelThatOpenedIt()
    {
        AdventurePlaceData place = save.adventure.placeData.First();
        AdventureAreaData area = AdventureSystemUtils.getAdventureAreaData(GAdventurePlaceConfig.getG(place.placeId)!.area)!;
        area.level = GConstant.challengeOpenLevelArr[1];
        EventAdventureHardData.create(place.placeId, 2).dispatch();
        SaveFitting.fit();
        Assert.Equal(2, place.hard);
        EventAdventureLevelDecreaseData.create(area.areaId).dispatch();
        Assert.Equal(1, place.hard);
        place.hard = 2;
        SaveFitting.fit();
        Assert.Equal(1, place.hard);
    }

    [Fact]
    public void BlessingsSkipWhoeverIsKnockedOut()
    {
        start();
        AdventureSpriteData[] team = [.. run.adventureSpriteDict];
        (team[0].hp, team[0].maxHp, team[1].hp, team[1].maxHp, team[2].hp, team[2].maxHp) = (50, 100, 90, 100, 0, 100);
        GAdventureBlessingConfig? cure = GAdventureBlessingConfig.getGDic().FirstOrDefault(row => row.effectType == EnumBlessingEffectType.cure);
        if (cure != null)
        {
            BattleSystemUtils.claimBlessingData(new AdventureBlessingData { blessingID = cure.key });
            Assert.Equal([50 + 100 * cure.attributeValue, 100, 0], team.Select(sprite => sprite.hp));
        }
        GAdventureBlessingConfig attr = GAdventureBlessingConfig.getGDic().First(row => row.effectType == EnumBlessingEffectType.attr);
        float[] before = [.. team.Select(sprite => sprite.attrPacks.get(attr.attributeId)!.srcValue)];
        BattleSystemUtils.claimBlessingData(new AdventureBlessingData { blessingID = attr.key });
        Assert.Equal([before[0] + attr.attributeValue, before[1] + attr.attributeValue, before[2]], team.Select(sprite => sprite.attrPacks.get(attr.attributeId)!.srcValue));
    }

    [Fact]
    public void MonstersStandWithAllTheirVitality()
    {
        int kind = GAdventurePlaceConfig.getGDic().First().spriteId[0];
        foreach (GEnemyTypeConfig? type in GEnemyTypeConfig.getGDic().Where(type => type != null))
        {
            AdventureSpriteData monster = AdventureSpriteDataUtils.createMonsterAdventureSpriteData(kind, type!.id, 20, [1, 1]);
            Assert.True(monster.hp > 0);
            Assert.Equal(monster.hp, monster.attrPacks.get(GAttributeType.Vit)!.srcValue);
        }
    }

    [Fact]
    public void AFloorOfTheTowerIsClimbedPairByPair()
    {
        int pairs = GTowerConfig.getG(1)!.roomNum;
        BattleSystemUtils.setBattleMode(EnumBattleModeType.tower);
        EventInitTowerBattleData.create().dispatch();
        long[] sprites = save.sprite.spriteSerialIdList.toArray();
        EventAddAdventureSpriteData.create(sprites[0], EnumBattleModeType.tower, (2, 1)).dispatch();
        EventAddAdventureSpriteData.create(sprites[1], EnumBattleModeType.tower, (1, 3)).dispatch();
        EventReplaceAdventureSpriteData.create(sprites[0], sprites[2], EnumBattleModeType.tower).dispatch();
        Assert.Equal([sprites[1], sprites[2]], AdventureSystemUtilsTowerMode.getCurRoomSpriteList()!.Select(sprite => sprite.spriteSerialID));
        for (int room = 1; room <= pairs * 2; room++)
        {
            Assert.Equal((room, 1), (AdventureSystemUtils.getCurRoomData()!.ID, save.adventure.towerLayer.v));
            EventRefreshRoomData.create(EnumAdventureRoomState.pass, EnumBattleModeType.tower).dispatch();
        }
        Assert.Equal((2, true, 2), (save.adventure.towerLayer.v, save.adventure.towerBattleData!.isPass, AchievementSystemUtils.getAchievementProgress(GAchievementType.SkyTower)));
        EventExitTowerBattleData.create().dispatch();
        Assert.Null(save.adventure.towerBattleData);
    }

    [Fact]
    public void AnAutoRunTakesItsTimeAndItsPrice()
    {
        EventRefreshAdventureGameLevelingData.create().dispatch();
        AdventureGameLeveling auto = save.adventure.gameLevelingData;
        int place = 0;
        auto.gameLevelingPlaceMap.forEach((id, _) => place = id);
        int size = auto.gameLevelingPlaceMap.get(place);
        Assert.False(claim());
        save.bag.resDict.remove(EnumResId.adScroll);
        EventStartAdventureGameLevelingData.create(place).dispatch();
        Assert.Equal(EnumGameLeveingState.free, auto.state);

        give((EnumResId.adScroll, GConstant.DsCostArr[size - 1]));
        int scrolls = ResUtils.getCount(EnumResId.adScroll);
        EventStartAdventureGameLevelingData.create(place).dispatch();
        Assert.Equal(scrolls - GConstant.DsCostArr[size - 1], ResUtils.getCount(EnumResId.adScroll));
        game.pass(TimeSpan.FromMinutes(GConstant.DsTimeArr[size - 1] - 1));
        Assert.False(claim());
        game.pass(TimeSpan.FromMinutes(2));
        Assert.Equal(EnumGameLeveingState.finish, auto.state);
        // As if all that had been a year later, and the clock is right again: what is done stays done.
        auto.curGameLevelingData!.startTime += 365 * TimeUtils.dayTime;
        save.user.timeData.curServerTime += 365 * TimeUtils.dayTime;
        game.pass(TimeSpan.Zero);
        Assert.True(claim());
        Assert.True(UserSystemUtils.getGold() > 0);
        Assert.False(claim());

        static bool claim()
        {
            var evt = EventGetAdventureGameLevelingRewardData.create();
            bool result = false;
            evt.dispatch(() => result = evt.result);
            return result;
        }
    }
}
