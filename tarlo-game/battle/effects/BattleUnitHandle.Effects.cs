namespace Battle;

// Buffs and states that a skill or an ability puts on its targets.
public static partial class BattleUnitHandle
{
    internal static void executeSkillBuff(SkillBuffRuntimeInfo buffInfo, SList<BattleUnit> targets)
    {
        if (buffInfo.buffKey == 0)
            return;
        SList<BattleUnit> alive = BattleDriverHandle.getStillAliveUnits(targets);
        foreach (BattleUnit target in alive)
            target.buffCtrl.addBuff(buffInfo.buffKey);
        BattleDriverHandle.addMsgList(new UnitBuffStateChangeMsg
        {
            operateType = EnumUnitStageType.skillBuff,
            changeType = UnitBuffStateChangeMsg.ADDED,
            duration = 0,
            isBeforeBattle = buffInfo.isBeforeBattle,
            unitSerialIDs = BattleDriverHandle.idsOf(alive),
        });
    }

    internal static void executeSkillState(SkillStateRuntimeInfo stateInfo, SList<BattleUnit> targets)
    {
        if (stateInfo.stateKey == 0)
            return;
        SList<BattleUnit> alive = BattleDriverHandle.getStillAliveUnits(targets);
        foreach (BattleUnit target in alive)
            target.stateCtrl.addState(stateInfo.stateKey);
        BattleDriverHandle.addMsgList(new UnitAbnormalStateChangeMsg { operateType = EnumUnitStageType.skillAbnormal, duration = 0, unitSerialIDs = BattleDriverHandle.idsOf(alive) });
    }
}
