namespace Battle;

// Who has fallen leaves the field, and the others close the ranks.
public static partial class BattleUnitHandle
{
    /// <summary>At the end of a turn, whatever struck them in it: a skill, or a state that they carried.</summary>
    /// <param name="standing">Who lived when it began.</param>
    internal static void bury(SList<BattleUnit> standing)
    {
        for (int side = EnumUnitFaction.player; side <= EnumUnitFaction.monster; side++)
            bury(side, standing);
    }

    private static void bury(int side, SList<BattleUnit> standing)
    {
        var fallen = new SList<long>();
        bool isRowLeft = false;
        foreach (BattleUnit unit in standing)
        {
            if (unit.isAlive || unit.dyUnitData.faction != side)
                continue;
            fallen.add(unit.serialID);
            isRowLeft |= BattleDriverHandle.hasAliveUnit(side, unit.dyUnitData.rowNum);
        }
        if (fallen.isEmpty())
            return;
        unitsRefreshCoor(BattleDriverHandle.getStillAliveUnitsSplitRow(side));
        BattleDriverHandle.addMsgList(new BattleUnitOnDeadMsg
        {
            operateType = EnumUnitStageType.dead,
            needRefreshCoor = isRowLeft,
            deadSerialIDs = fallen,
            aliveSerialIDs = BattleDriverHandle.getStillAliveUnitSerialIDsWithFaction(side),
            duration = SkillObj.getUnitDeadTime(isRowLeft),
        });
    }
}
