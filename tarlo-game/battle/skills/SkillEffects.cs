/*
 * Carries out the special ids that a skill brings along, one after another in list order. Removing
 * buffs or states first changes all targets and then adds one message that names them; moves are
 * handed to BattleUnitHandle.specialMoveOneRow with a direction and the id that caused them.
 */
namespace Battle;

/// <summary>The special moves of a skill: stripping, cleaning, and moving by a row.</summary>
internal static class SkillEffects
{
    private const int _back = 1, _forth = -1;

    public static void execute(SkillEffectRuntimeInfo effectInfo, BattleUnit caster, SList<BattleUnit> targets)
    {
        // An id without a case does nothing here; Rescue, Terminat and Penetrate, for example, are
        // read by SkillHandle.calculateSkillDPHData.
        foreach (int special in effectInfo.spacialList)
            switch (special)
            {
                case GGSpecialType.RemoveBuff:
                    removeBuffs(targets, EnumBuffType.buff);
                    break;
                case GGSpecialType.RemoveDebuff:
                    removeBuffs(targets, EnumBuffType.debuff);
                    break;
                case GGSpecialType.Backward:
                    // Backward and Forward move the caster himself, so he goes into a list of one
                    // and targets is left aside; BeatBack and BeatForward move the targets
                    // instead.
                    BattleUnitHandle.specialMoveOneRow(new SList<BattleUnit>(1) { caster }, _back, special);
                    break;
                case GGSpecialType.Forward:
                    BattleUnitHandle.specialMoveOneRow(new SList<BattleUnit>(1) { caster }, _forth, special);
                    break;
                case GGSpecialType.BeatBack:
                    BattleUnitHandle.specialMoveOneRow(targets, _back, special);
                    break;
                case GGSpecialType.BeatForward:
                    BattleUnitHandle.specialMoveOneRow(targets, _forth, special);
                    break;
                case GGSpecialType.CleanUp:
                    removeStates(targets);
                    break;
            }
    }

    private static void removeBuffs(SList<BattleUnit> targets, int type)
    {
        foreach (BattleUnit target in targets)
            target.buffCtrl.removeType(type);
        // Added once after the loop, even if no target had a buff of this type.
        BattleDriverHandle.addMsgList(new UnitBuffStateChangeMsg
        {
            operateType = EnumUnitStageType.skillBuff, changeType = UnitBuffStateChangeMsg.REMOVED, duration = 0, unitSerialIDs = BattleDriverHandle.idsOf(targets),
        });
    }

    private static void removeStates(SList<BattleUnit> targets)
    {
        foreach (BattleUnit target in targets)
            target.stateCtrl.removeAllStateObj();
        BattleDriverHandle.addMsgList(new UnitAbnormalStateChangeMsg { operateType = EnumUnitStageType.skillAbnormal, duration = 0, unitSerialIDs = BattleDriverHandle.idsOf(targets) });
    }
}
