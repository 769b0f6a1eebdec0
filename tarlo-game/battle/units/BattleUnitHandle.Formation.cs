using Tarlo.Host;

namespace Battle;

// Three rows on each side, row 1 in front. Within a row the units stand two columns apart around the middle.
public static partial class BattleUnitHandle
{
    private const int _firstRow = 1, _lastRow = 3;

    /// <summary>How long a move takes, in milliseconds.</summary>
    public static int moveTime => BattleDriverHandle.getTime(GConstant.movetime);

    private static int getColumn(int position, int count) => BattleDriver.centerColNum - count + 1 + 2 * position;

    // ---- laying out ----

    /// <summary>Closes the ranks of a side, in each row in the order of its columns.</summary>
    public static void unitsRefreshCoor(SMap<int, SList<BattleUnit>> rows)
    {
        foreach (SList<BattleUnit> units in rows)
        {
            sortUnits(units, 1);
            for (int i = 0; i < units.size(); i++)
                units[i].dyUnitData.colNum = getColumn(i, units.size());
        }
    }

    /// <summary>By rows, from the front or (below 1) from the back, and within a row by columns.</summary>
    public static void sortUnits(SList<BattleUnit> units, int rowOrder) => units.sort((a, b) =>
        a.dyUnitData.rowNum == b.dyUnitData.rowNum ? a.dyUnitData.colNum.CompareTo(b.dyUnitData.colNum)
        : rowOrder >= 1 ? a.dyUnitData.rowNum - b.dyUnitData.rowNum : b.dyUnitData.rowNum - a.dyUnitData.rowNum);

    /// <summary>The same for a team that isn't in a battle yet.</summary>
    public static void unitsRefreshCoor(SList<AdventureSpriteData> records)
    {
        for (int row = _firstRow; row <= _lastRow; row++)
        {
            var inRow = new SList<AdventureSpriteData>();
            foreach (AdventureSpriteData record in records)
                if (record.row == row)
                    inRow.add(record);
            inRow.sort(static (a, b) => a.col.CompareTo(b.col));
            for (int i = 0; i < inRow.size(); i++)
                inRow[i].col = getColumn(i, inRow.size());
        }
    }

    /// <summary>The same for the cards of the tower's placement grid, in the order of their lists.</summary>
    public static void unitsRefreshCoor(SMap<int, SList<TowerInitRoomCardData>> rows)
    {
        foreach (SList<TowerInitRoomCardData> cards in rows)
            for (int i = 0; i < cards.size(); i++)
                cards[i].coor = (cards[i].coor.x, getColumn(i, cards.size()));
    }

    /// <summary>Puts records behind each other into their rows, then lays them out.</summary>
    public static void placeInRows(SList<AdventureSpriteData> records)
    {
        for (int i = 0; i < records.size(); i++)
            records[i].col = i;
        unitsRefreshCoor(records);
    }

    // ---- moving ----

    /// <summary>Who stands at a mover's column in the row that it goes to; the screen lets them step aside.</summary>
    public static SList<long> getFloatUnitSerialIDs(SList<BattleUnit> moveList, int dir)
    {
        var ids = new SList<long>();
        foreach (BattleUnit mover in moveList)
            foreach (BattleUnit other in BattleDriverHandle.getAliveUnitByFactionAndRowNum(mover.dyUnitData.faction, mover.dyUnitData.rowNum + dir))
                if (other.dyUnitData.colNum == mover.dyUnitData.colNum && !moveList.contains(other) && !ids.contains(other.serialID))
                    ids.add(other.serialID);
        return ids;
    }

    /// <summary>Moves units of one side, closes the ranks, and answers where everybody of that side has gone.</summary>
    public static SMap<long, BattleSkillSpecialMoveData> changeUnitsMoveData(SList<BattleUnit> moveList, int dir)
    {
        int faction = moveList[0].dyUnitData.faction;
        SList<BattleUnit> side = BattleDriverHandle.getStillAliveUnitsWithFaction(faction);
        var moves = new SMap<long, BattleSkillSpecialMoveData>(side.size());
        foreach (BattleUnit unit in side)
            moves.put(unit.serialID, new BattleSkillSpecialMoveData { unitSerialID = unit.serialID, fromPos = getPlace(unit), dir = dir });
        foreach (BattleUnit mover in moveList)
        {
            // The half column lets it arrive behind whoever stands at its old one.
            mover.dyUnitData.colNum += 0.5f;
            mover.dyUnitData.rowNum += dir;
            moves.get(mover.serialID)!.causeSkillSpecial = true;
        }
        unitsRefreshCoor(BattleDriverHandle.getStillAliveUnitsSplitRow(faction));
        foreach (BattleUnit unit in side)
            moves.get(unit.serialID)!.toPos = getPlace(unit);
        foreach (BattleUnit unit in side)
            if (moves.get(unit.serialID) is { } move && move.fromPos.x != move.toPos.x)
                unit.coorChange();
        return moves;
    }

    private static Vector2 getPlace(BattleUnit unit) => new(unit.dyUnitData.rowNum, unit.dyUnitData.colNum);

    /// <summary>Those who can go a row; imprisoned ones stay.</summary>
    public static SList<BattleUnit> checkUnitsCanMove(SList<BattleUnit> units, int dir) => BattleDriverHandle.filter(units,
        unit => unit.isAlive && !unit.stateCtrl.hasState(EnumStateType.imprison) && unit.dyUnitData.rowNum + dir is >= _firstRow and <= _lastRow);

    /// <summary>A skill moves units by a row.</summary>
    private static void specialMoveOneRow(SList<BattleUnit> units, int dir, int specialType)
    {
        SList<BattleUnit> moveList = checkUnitsCanMove(units, dir);
        if (moveList.isEmpty())
            return;
        SList<long> floating = getFloatUnitSerialIDs(moveList, dir);
        SMap<long, BattleSkillSpecialMoveData> moves = changeUnitsMoveData(moveList, dir);
        BattleDriverEventHandle.dispatchUnitMoveEvent();
        BattleDriverHandle.addMsgList(new BattleBeSkillEffectMsg
        {
            operateType = EnumUnitStageType.skillEffect,
            specialType = specialType,
            floatUnitSerialIDs = floating,
            moveDatas = moves,
            duration = moveTime,
        });
    }
}
