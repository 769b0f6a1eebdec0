namespace Battle;

// Questions about the battle. Lists are new ones and keep the battle's order.
public static partial class BattleDriverHandle
{
    private const int _rows = 3;
    private const int _duelTeam = 6;

    /// <summary>The running battle's mode; without a battle the saved one.</summary>
    public static int getCurMode() => _battleDriver?.mode ?? BattleSystemUtils.battleMode;

    public static bool isDuel => getCurMode() == EnumBattleModeType.pvp;

    /// <summary>The round that is played, from 0.</summary>
    public static int getCurrentRound() => _battleDriver?.turnMgr.round ?? 0;

    /// <summary>The same for those who know that a battle runs.</summary>
    public static int getCurRound() => getTurnQueueManager().round;

    /// <summary>What the battle was begun with, to tell it from others; 0 without a battle.</summary>
    public static uint getRandomSeed() => _battleDriver?.modeAdapter?.getRandomSeed() ?? 0;

    public static TurnQueueManager getTurnQueueManager() => _battleDriver!.turnMgr;

    // ---- units ----

    public static BattleUnit? getBattleUnitBySerialID(long serialID)
    {
        if (_battleDriver != null)
            foreach (BattleUnit unit in _battleDriver.units)
                if (unit.serialID == serialID)
                    return unit;
        return null;
    }

    public static void foreachUnits(Action<BattleUnit> func) => _battleDriver!.units.forEach(func);

    internal static SList<BattleUnit> filter(SList<BattleUnit> units, Func<BattleUnit, bool> isWanted)
    {
        var found = new SList<BattleUnit>(units.size());
        foreach (BattleUnit unit in units)
            if (isWanted(unit))
                found.add(unit);
        return found;
    }

    internal static SList<BattleUnit> getStillAliveUnits() => getStillAliveUnits(_battleDriver!.units);

    public static SList<BattleUnit> getStillAliveUnits(SList<BattleUnit> units) => filter(units, static unit => unit.isAlive);

    public static SList<BattleUnit> getStillAliveUnitsWithFaction(int faction) => filter(_battleDriver!.units, unit => unit.isAlive && unit.dyUnitData.faction == faction);

    public static SList<long> getStillAliveUnitSerialIDsWithFaction(int faction) => idsOf(getStillAliveUnitsWithFaction(faction));

    /// <summary>Those of a side who can act. Whoever is knocked out can't.</summary>
    public static SList<BattleUnit> getStillActionUnitsWithFaction(SList<BattleUnit> units, int faction) =>
        filter(units, unit => unit.isAction && unit.dyUnitData.faction == faction);

    public static SList<BattleUnit> getAliveUnitByFactionAndRowNum(int faction, int rowNum) =>
        filter(_battleDriver!.units, unit => unit.isAlive && unit.dyUnitData.faction == faction && unit.dyUnitData.rowNum == rowNum);

    public static SList<long> getAliveUnitSerialIDsByFactionAndRowNum(int faction, int rowNum) => idsOf(getAliveUnitByFactionAndRowNum(faction, rowNum));

    public static SList<BattleUnit> getStillAliveUnitsByFactionAndRows(int faction, SList<int> rows) =>
        filter(_battleDriver!.units, unit => unit.isAlive && unit.dyUnitData.faction == faction && rows.contains(unit.dyUnitData.rowNum));

    /// <summary>The units by their rows. A row without any has no entry.</summary>
    public static SMap<int, SList<BattleUnit>> getUnitsSplitRowBySListUnit(SList<BattleUnit> aliveUnits)
    {
        var rows = new SMap<int, SList<BattleUnit>>();
        foreach (BattleUnit unit in aliveUnits)
        {
            if (rows.get(unit.dyUnitData.rowNum) is not { } row)
                rows.put(unit.dyUnitData.rowNum, row = new SList<BattleUnit>());
            row.add(unit);
        }
        return rows;
    }

    public static SMap<int, SList<BattleUnit>> getStillAliveUnitsSplitRow(int faction) => getUnitsSplitRowBySListUnit(getStillAliveUnitsWithFaction(faction));

    internal static SList<long> idsOf(SList<BattleUnit> units)
    {
        var ids = new SList<long>(units.size());
        foreach (BattleUnit unit in units)
            ids.add(unit.serialID);
        return ids;
    }

    /// <summary>Whether someone stands there.</summary>
    public static bool hasAliveUnit(int faction, int rowNum)
    {
        foreach (BattleUnit unit in _battleDriver!.units)
            if (unit.isAlive && unit.dyUnitData.faction == faction && unit.dyUnitData.rowNum == rowNum)
                return true;
        return false;
    }

    // ---- duels ----

    /// <summary>The battle ids of all who have fallen, by their side.</summary>
    public static SList<long>[] getDeadUnitVimSerialIDsAboutFaction()
    {
        SList<long>[] dead = [new(), new(), new()];
        foreach (BattleUnit unit in _battleDriver!.units)
            if (!unit.isAlive)
                dead[unit.dyUnitData.faction].add(unit.dyUnitData.vimSaveSerialID);
        return dead;
    }

    private static PvPBattleUnitCtrl? getRoster(int faction) => (_battleDriver?.modeAdapter as PvPModeAdapter)?.getRoster(faction);

    /// <summary>The sprites of a side that haven't come in yet.</summary>
    public static int getRemainSpriteCountInBattle(int faction) => getRoster(faction) is { } roster ? _duelTeam - roster.currIndex : 0;

    /// <summary>The sprite came in at the end of this round.</summary>
    public static bool isCurrRoundSupplyBattleUnit(int faction, long vimSerialID) => getRoster(faction)?.isSupply(vimSerialID) == true;

    // ---- before an adventure ----

    /// <summary>The skills of the chosen team reach every row.</summary>
    public static bool isUnitSkillFullAllRows()
    {
        var rows = new HashSet<int>();
        foreach (long id in GPlayer.data.adventure.curAreaBattleData.adventureSpriteSerialIdList)
            if (SpriteSystemUtils.getSpriteDataBySerialId(id) is { } sprite)
                foreach (int skill in GSpriteInfoConfig.getG(sprite.spriteCfgId)!.skillArr)
                    rows.UnionWith(SkillHandle.getSkillTargetRowNumWithOutTarget(skill));
        return rows.Count == _rows;
    }

    /// <summary>Three monsters of the current place.</summary>
    /// <param name="boxIndex">Which of them guards a chest; 0 for none.</param>
    public static int[] getMonsterIDsInPlace(int boxIndex)
    {
        GAdventurePlaceConfig place = GAdventurePlaceConfig.getG(GPlayer.data.adventure.curAreaBattleData.placeID)!;
        int[] ids = new int[3];
        for (int i = 0; i < ids.Length; i++)
            ids[i] = boxIndex > 0 && boxIndex == i ? GAdventureAreaConfig.getG(place.area)!.chestMonsterId : place.spriteId[MathUtils.randomRange(0, place.spriteId.Length)];
        return ids;
    }

    public static int getNextColWithSameRow(int currCol) => currCol == 1 ? 3 : 1;
}
