/*
 * Builds the state that a battle needs and hands out a driver bound to it. prepare seeds the
 * random numbers, sets up a duel, run, tutorial or floor, and has the units generated; makeRun and
 * makeSprites can also be called on their own. Runs and floors overwrite the sprites in the global
 * player data, so one battle is set up at a time. A prepared driver has to go back through end.
 */
using Battle;

namespace Tarlo.Arena;

/// <summary>Gets battles ready as the screens would, each from its seed alone: sprites, level, place and opponents differ.</summary>
public static class BattleSetup
{
    private const int _team = 3, _duelTeam = 6, _highestLevel = 30, _guestIDs = 10_001;

    /// <summary>
    /// Looked up at each use, since the player's data can be replaced by another object between
    /// battles.
    /// </summary>
    private static SDAdventureData save => GPlayer.data.adventure;

    /// <summary>A battle that only has to be played.</summary>
    public static BattleDriver prepare(int mode, int seed)
    {
        // Comes before anything is drawn, as the same seed must lead to the same battle.
        MathUtils.setSeed(seed);
        // Those on offer were drawn at the game's start.
        EventRefreshPlaceData.create().dispatch();
        if (mode == EnumBattleModeType.pvp)
            makeDuel();
        var battle = new BattleDriver(mode);
        battle.bindHandle();
        switch (mode)
        {
            case EnumBattleModeType.normal:
                makeRun(MathUtils.randomRange2(1, _highestLevel));
                goToRoom(mode);
                break;
            case EnumBattleModeType.guide:
                AdventureSystemUtils.buildGuideRoomData();
                ((GuideModeAdapter)battle.modeAdapter!).addAdventureSrpiteData();
                goToRoom(mode);
                break;
            case EnumBattleModeType.tower:
                makeFloor(battle, MathUtils.randomRange2(1, AdventureSystemUtilsTowerMode.getMaxTowerLayer()));
                break;
        }
        // Comes after the set-up, which puts the team and its rows in place.
        battle.modeAdapter!.generatePlayerAdventureSpriteData();
        // For the tower makeFloor has done this already, as its event needs the monsters.
        if (mode == EnumBattleModeType.pvp)
            battle.modeAdapter.generateMonsterAdventureSpriteData();
        return battle;
    }

    /// <summary>
    /// Disposes the driver first, while its handle is still bound.
    /// </summary>
    public static void end(BattleDriver battle)
    {
        battle.dispose();
        battle.unbindHandle();
    }

    // ---- adventures and the tutorial ----

    /// <summary>A run at one of the places on offer.</summary>
    /// <param name="size">The place's; 0 leaves it as it is.</param>
    /// <param name="rare">The team's; 0 for any.</param>
    /// <param name="areaLevel">The monsters' level; 0 for the team's.</param>
    internal static void makeRun(int level, int size = 0, int rare = 0, int areaLevel = 0)
    {
        SList<int> places = AdventureSystemUtils.getCurAdventurePlaceIdList();
        // Sorted, so that the draw depends on which places are on offer and not on their order in
        // the list.
        places.sort();
        int place = BattleSystemUtils.getRandomInList(places);
        // Changes the level of the place's whole area, not just of this run.
        AdventureSystemUtils.getAdventureAreaData(GAdventurePlaceConfig.getG(place)!.area)!.level = areaLevel == 0 ? level : areaLevel;
        if (size > 0)
            AdventureSystemUtils.getAdventurePlaceDataByID(place)!.placeSize = size;
        AreaBattleData run = save.curAreaBattleData;
        // Both may still name the last team, whose sprites makeSprites is about to remove.
        run.adventureSpriteSerialIdList.clear();
        run.rowMap.clear();
        SpriteData[] team = makeSprites(level, _team, rare);
        int[] rows = TeamRows.share(team);
        for (int i = 0; i < team.Length; i++)
        {
            run.adventureSpriteSerialIdList.add(team[i].serialID);
            run.rowMap.put(team[i].serialID, rows[i]);
        }
        // Comes last, when place, level, size, team and rows are all entered.
        EventInitAreaBattleData.create(place).dispatch();
    }

    /// <summary>The player's only sprites from now on.</summary>
    internal static SpriteData[] makeSprites(int level, int count = _team, int rare = 0)
    {
        SDSpriteData own = GPlayer.data.sprite;
        own.spriteData.clear();
        own.spriteSerialIdList.clear();
        var team = new SpriteData[count];
        for (int i = 0; i < count; i++)
        {
            // Without a rarity both species and rarity are drawn and species may repeat; with one,
            // the half-filled array tells which species are taken.
            team[i] = rare == 0 ? createSprite(level) : SpriteSystemUtils.createSpriteData(getOtherSpecies(team), rare, level);
            own.spriteData.put(team[i].serialID, team[i]);
            own.spriteSerialIdList.add(team[i].serialID);
        }
        return team;
    }

    /// <summary>
    /// Empty places in the team are null and match no id. The search ends only if there are more
    /// open species than the team already has.
    /// </summary>
    private static int getOtherSpecies(SpriteData?[] team)
    {
        int id = drawSpecies();
        while (Array.Exists(team, sprite => sprite?.spriteCfgId == id))
            id = drawSpecies();
        return id;
    }

    /// <summary>One that a player can have.</summary>
    private static int drawSpecies()
    {
        int id = SpriteSystemUtils.randomSpriteId();
        while (GSpriteInfoConfig.getG(id)!.isOpen != EnumConfigBool.TRUE)
            id = SpriteSystemUtils.randomSpriteId();
        return id;
    }

    internal static SpriteData createSprite(int level) =>
        SpriteSystemUtils.createSpriteData(drawSpecies(), MathUtils.randomRange2(GRareType.D, GRareType.SSS), level);

    private static int getRow(SpriteData sprite) => BattleUnitHandle.getHobbyRow(GSpriteInfoConfig.getG(sprite.spriteCfgId)!);

    /// <summary>Passes rooms up to one with monsters, any of the run's.</summary>
    private static void goToRoom(int mode)
    {
        var rooms = new SList<AdventureRoomData>();
        foreach (AdventureRoomData room in save.curAreaBattleData.adventureRoomList)
            if (room.type >= EnumAdventureRoomType.battle)
                rooms.add(room);
        // Rooms in front of the wanted one are passed unfought, even those with monsters: if
        // battles are the 2nd, 4th and 5th room and index 1 is drawn, three rooms are passed.
        AdventureRoomData wanted = rooms[MathUtils.randomInt(rooms.size())];
        while (AdventureSystemUtils.getCurRoomData() != wanted)
            EventRefreshRoomData.create(EnumAdventureRoomState.pass, mode).dispatch();
    }

    // ---- the tower ----

    /// <summary>A floor with a team of its level, placed against its monsters.</summary>
    private static void makeFloor(BattleDriver battle, int floor)
    {
        // Set first, as the sprites' level is read from this floor's row below.
        save.towerLayer = floor;
        EventInitTowerBattleData.create().dispatch();
        makeSprites(GTowerConfig.getG(save.towerLayer)!.spriteLevel);
        EventTowerCurRoomMonsterInitData.create(battle.modeAdapter!.generateMonsterAdventureSpriteData()).dispatch();
        int column = 0;
        // Columns follow the order in the list, 0 to 2, and each sprite's species gives the row.
        foreach (long id in GPlayer.data.sprite.spriteSerialIdList)
            EventAddAdventureSpriteData.create(id, EnumBattleModeType.tower, (getRow(SpriteSystemUtils.getSpriteDataBySerialId(id)!), column++)).dispatch();
        EventRefreshRoomData.create(EnumAdventureRoomState.pass, EnumBattleModeType.tower).dispatch();
    }

    // ---- duels ----

    private static void makeDuel()
    {
        DYPvpData.clearShareData();
        // Drawn from the seeded numbers, so that it repeats with the battle's seed.
        DYPvpData.shareData.roomSeed = (uint)MathUtils.randomInt();
        DuelTeam.enter(DuelTeam.make(createSprite, _duelTeam, 1).info, true, true);
        DuelTeam.enter(DuelTeam.make(createSprite, _duelTeam, _guestIDs).info, false, false);
        DYPvpData.shareData.isRoomOwner = true;
    }
}
