namespace Battle;

// What a skill does to its targets, step by step; abilities put buffs and states on units in the same way.
public static partial class BattleUnitHandle
{
    private const int _back = 1, _forth = -1;

    /// <summary>Strikes or heals each target; whoever was missed takes none of the later steps.</summary>
    internal static void executeSkillDamage(SkillObj skillObj, BattleUnit caster, SList<BattleUnit> targets)
    {
        GBattleSkillConfig config = skillObj.config;
        var results = new SpellSkillCmdResultData { skillCfgID = skillObj.cfgID, skillEffectType = config.type };
        foreach (BattleUnit target in targets)
        {
            skillObj.dySkillData.chanceThresholdArr = BattleDriverHandle.isDuel ? SkillHandle.drawThresholds() : [];
            DPHResultData result = SkillHandle.calculateSkillDPHData(skillObj, caster, target);
            var record = new BattleSkillTargetResultData { unitSerialID = target.serialID, resultData = result };
            target.tempBattleData.beHitSuccess = result.isHitSucess;
            if (config.type == EnumSkillEffectType.cure)
                target.beCure(result.damageValue, record);
            else
                strike(skillObj, caster, target, record);
            if (result.isHitSucess && config.change > 0 && target.isCanChangeAttr)
                target.setElement(config.skillelement);
            results.targetDatas.add(record);
        }
        BattleDriverHandle.addMsgList(new UnitExecCmdMsg
        {
            operateType = EnumUnitStageType.execOperate,
            execCmdType = EnumUnitOperate.spellSkill,
            unitSerialID = caster.serialID,
            skillCmdData = results,
            duration = BattleDriverHandle.getTime(GBattleSkillPhaseConfig.getG(config.skillphase)!.skilltime),
        });
    }

    private static void strike(SkillObj skillObj, BattleUnit caster, BattleUnit target, BattleSkillTargetResultData record)
    {
        float left = target.dyUnitData.vit + target.dyUnitData.hp;
        target.beHit(record.resultData!.damageValue, record);
        if (caster.isMonster && record.resultData.damageValue > 0)
            BattleDriverHandle.getBattleDriver()!.lifeTaken.add(caster, skillObj.cfgID, Math.Min(record.resultData.damageValue, left));
    }

    // ---- special moves ----

    internal static void executeSkillEffect(SkillEffectRuntimeInfo effectInfo, BattleUnit caster, SList<BattleUnit> targets)
    {
        foreach (int special in effectInfo.spacialList)
            switch (special)
            {
                case GGSpecialType.RemoveBuff:
                    specialRemoveBuffOrDebuff(targets, EnumBuffType.buff);
                    break;
                case GGSpecialType.RemoveDebuff:
                    specialRemoveBuffOrDebuff(targets, EnumBuffType.debuff);
                    break;
                case GGSpecialType.Backward:
                    specialMoveOneRow(new SList<BattleUnit>(1) { caster }, _back, special);
                    break;
                case GGSpecialType.Forward:
                    specialMoveOneRow(new SList<BattleUnit>(1) { caster }, _forth, special);
                    break;
                case GGSpecialType.BeatBack:
                    specialMoveOneRow(targets, _back, special);
                    break;
                case GGSpecialType.BeatForward:
                    specialMoveOneRow(targets, _forth, special);
                    break;
                case GGSpecialType.CleanUp:
                    specialRemoveAllState(targets);
                    break;
            }
    }

    private static void specialRemoveBuffOrDebuff(SList<BattleUnit> targets, int buffOrDebuff)
    {
        foreach (BattleUnit target in targets)
            if (buffOrDebuff == EnumBuffType.buff)
                target.buffCtrl.removeAllBuff();
            else
                target.buffCtrl.removeAllDebuff();
        addBuffMsg(targets, UnitBuffStateChangeMsg.REMOVED, false);
    }

    private static void specialRemoveAllState(SList<BattleUnit> targets)
    {
        foreach (BattleUnit target in targets)
            target.stateCtrl.removeAllStateObj();
        addStateMsg(targets);
    }

    // ---- buffs and states ----

    /// <param name="builderType">One of <see cref="EnumBuffBuilderType"/>.</param>
    internal static void executeSkillBuff(SkillBuffRuntimeInfo buffInfo, int builderType, BattleUnit caster, SList<BattleUnit> targets)
    {
        if (buffInfo.buffKey == 0)
            return;
        SList<BattleUnit> alive = BattleDriverHandle.getStillAliveUnits(targets);
        foreach (BattleUnit target in alive)
            caster.casterGenerateBuff(new BuffBuilderInfo(buffInfo.buffKey, builderType), target);
        addBuffMsg(alive, UnitBuffStateChangeMsg.ADDED, buffInfo.isBeforeBattle);
    }

    internal static void executeSkillState(SkillStateRuntimeInfo stateInfo, BattleUnit caster, SList<BattleUnit> targets)
    {
        if (stateInfo.stateKey == 0)
            return;
        SList<BattleUnit> alive = BattleDriverHandle.getStillAliveUnits(targets);
        foreach (BattleUnit target in alive)
            caster.casterGenerateStateObj(stateInfo.stateKey, target);
        addStateMsg(alive);
    }

    private static void addBuffMsg(SList<BattleUnit> units, int changeType, bool isBeforeBattle) => BattleDriverHandle.addMsgList(new UnitBuffStateChangeMsg
    {
        operateType = EnumUnitStageType.skillBuff, changeType = changeType, duration = 0, isBeforeBattle = isBeforeBattle, unitSerialIDs = BattleDriverHandle.idsOf(units),
    });

    private static void addStateMsg(SList<BattleUnit> units) => BattleDriverHandle.addMsgList(new UnitAbnormalStateChangeMsg
    {
        operateType = EnumUnitStageType.skillAbnormal, duration = 0, unitSerialIDs = BattleDriverHandle.idsOf(units),
    });
}
