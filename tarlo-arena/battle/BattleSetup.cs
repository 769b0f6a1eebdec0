using Battle;

namespace Tarlo.Arena;

/// <summary>Gets the next battle of a mode ready, as the screens would: runs, floors, tutorials and duels follow one another.</summary>
public static class BattleSetup
{
    private const int _team = 3, _duelTeam = 6, _lastRow = 3;

    /// <summary>A battle that only has to be played; null when the mode has none to offer.</summary>
    public static BattleDriver? prepare(int mode)
    {
        if (mode == EnumBattleModeType.pvp)
            makeDuel();
        var battle = new BattleDriver(mode);
        battle.bindHandle();
        bool isReady = mode switch
        {
            EnumBattleModeType.normal => enterRoom(battle),
            EnumBattleModeType.tower => enterFloor(battle),
            EnumBattleModeType.guide => enterTutorial(battle),
            EnumBattleModeType.pvp => enterDuel(battle),
            _ => false,
        };
        if (isReady)
            return battle;
        end(battle);
        return null;
    }

    public static void end(BattleDriver battle)
    {
        battle.dispose();
        battle.unbindHandle();
    }

    private static SDAdventureData save => GPlayer.data.adventure;

    // ---- adventures ----

    /// <summary>Goes on to the run's next room with monsters, or sets out anew.</summary>
    private static bool enterRoom(BattleDriver battle)
    {
        if (save.curAreaBattleData.placeID == 0 || AdventureSystemUtils.getCurRoomData() is not { state: EnumAdventureRoomState.notpass } || !isTeamStanding())
        {
            SList<int> places = AdventureSystemUtils.getCurAdventurePlaceIdList();
            if (places.isEmpty())
                return false;
            chooseTeam();
            EventInitAreaBattleData.create(BattleSystemUtils.getRandomInList(places)).dispatch();
            battle.modeAdapter!.generatePlayerAdventureSpriteData();
        }
        return skipPeacefulRooms(EnumBattleModeType.normal);
    }

    private static bool isTeamStanding() => save.curAreaBattleData.adventureSpriteDict.Any(record => record.hp > 0);

    private static void chooseTeam()
    {
        SList<long> team = save.curAreaBattleData.adventureSpriteSerialIdList;
        while (!team.isEmpty())
            EventRemoveAdventureSpriteData.create(team[0], EnumBattleModeType.normal).dispatch();
        SList<long> sprites = SpriteSystemUtils.getSpriteSerialIdListByEle(0);
        for (int i = 0; i < Math.Min(_team, sprites.size()); i++)
        {
            EventAddAdventureSpriteData.create(sprites[i], EnumBattleModeType.normal, default).dispatch();
            EventAdventureSpriteRowData.create(sprites[i], getRow(SpriteSystemUtils.getSpriteDataBySerialId(sprites[i])!)).dispatch();
        }
    }

    private static int getRow(SpriteData sprite) => BattleUnitHandle.getHobbyRow(GSpriteInfoConfig.getG(sprite.spriteCfgId)!);

    /// <summary>Passes rooms without monsters; false at the run's end.</summary>
    private static bool skipPeacefulRooms(int mode)
    {
        while (AdventureSystemUtils.getCurRoomData() is { state: EnumAdventureRoomState.notpass } room)
        {
            if (room.type >= EnumAdventureRoomType.battle)
                return true;
            EventRefreshRoomData.create(EnumAdventureRoomState.pass, mode).dispatch();
        }
        return false;
    }

    private static bool enterTutorial(BattleDriver battle)
    {
        if (AdventureSystemUtils.getCurRoomData() is not { state: EnumAdventureRoomState.notpass } || !isTeamStanding())
        {
            AdventureSystemUtils.buildGuideRoomData();
            ((GuideModeAdapter)battle.modeAdapter!).addAdventureSrpiteData();
            battle.modeAdapter.generatePlayerAdventureSpriteData();
        }
        return skipPeacefulRooms(EnumBattleModeType.guide);
    }

    // ---- the tower ----

    /// <summary>Places a team against the next three monsters.</summary>
    private static bool enterFloor(BattleDriver battle)
    {
        if (save.towerBattleData is not { isPass: false, isFail: false })
            EventInitTowerBattleData.create().dispatch();
        if (save.towerBattleData == null)
            return false;
        EventTowerCurRoomMonsterInitData.create(battle.modeAdapter!.generateMonsterAdventureSpriteData()).dispatch();
        SList<long> sprites = SpriteSystemUtils.getSpriteSerialIdListByEle(0);
        for (int i = 0; i < Math.Min(_team, sprites.size()); i++)
            EventAddAdventureSpriteData.create(sprites[i], EnumBattleModeType.tower, (getRow(SpriteSystemUtils.getSpriteDataBySerialId(sprites[i])!), i)).dispatch();
        EventRefreshRoomData.create(EnumAdventureRoomState.pass, EnumBattleModeType.tower).dispatch();
        battle.modeAdapter.generatePlayerAdventureSpriteData();
        return true;
    }

    // ---- duels ----

    private static void makeDuel()
    {
        DYPvpData.clearShareData();
        DYPvpData match = DYPvpData.shareData;
        match.isRoomOwner = true;
        match.roomSeed = (uint)MathUtils.randomInt();
        addTeam(match.playerSpriteDict, match.selfEnterBattleOrder, true);
        addTeam(match.enemySpriteDict, match.enemyEnterBattleOrder, false);
    }

    private static void addTeam(SMap<long, SpriteData> sprites, SList<long> order, bool isRoomOwners)
    {
        var team = new SpriteData[_duelTeam];
        for (int i = 0; i < _duelTeam; i++)
            team[i] = SpriteSystemUtils.createSpriteData(SpriteSystemUtils.randomSpriteId(), MathUtils.randomRange2(GRareType.D, GRareType.SSS), MathUtils.randomRange2(1, 30));
        long[] ids = PvpBattleIds.of(Array.ConvertAll(team, sprite => sprite.serialID), isRoomOwners);
        for (int i = 0; i < _duelTeam; i++)
        {
            team[i].isDySpriteDataCache = false;
            sprites.put(ids[i], team[i]);
            order.add(ids[i]);
            DYPvpData.shareData.rowMap.put(ids[i], MathUtils.randomRange2(1, _lastRow));
        }
    }

    private static bool enterDuel(BattleDriver battle)
    {
        if (!battle.modeAdapter!.checkData())
            return false;
        battle.modeAdapter.generatePlayerAdventureSpriteData();
        battle.modeAdapter.generateMonsterAdventureSpriteData();
        return true;
    }
}
