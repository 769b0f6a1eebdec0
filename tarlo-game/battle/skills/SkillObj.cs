namespace Battle;

/// <summary>A unit's skill: whether it can be cast, and all that happens when it is.</summary>
public sealed class SkillObj
{
    private const int _shorterDeath = 300;

    public readonly BattleUnit caster;
    public readonly DYBattleSkillData dySkillData = DYBattleSkillData.create();

    /// <summary>A target has been chosen and isn't struck yet.</summary>
    public Action<SkillObj, BattleUnit>? onSkillSelectedTargetHandle;
    /// <summary>A target has been struck or healed.</summary>
    public Action<SkillObj, BattleUnit>? onAfterSkillDPHandle;

    public SkillObj(int cfgID, BattleUnit caster)
    {
        this.caster = caster;
        dySkillData.cfgID = cfgID;
        dySkillData.skillConfig = GBattleSkillConfig.getG(cfgID);
    }

    public int cfgID => dySkillData.cfgID;
    public GBattleSkillConfig config => dySkillData.skillConfig!;
    public bool cdIsReady => dySkillData.execCD == 0;
    public bool posIsCorrect => Array.IndexOf(config.skillposition, caster.dyUnitData.rowNum) >= 0;

    public void enterCoolingDown() => dySkillData.execCD = config.coolround + 1;

    /// <summary>One round less to rest; what abilities have added for this round ends.</summary>
    public void roundEnd()
    {
        DYBattleSkillData data = dySkillData;
        if (data.execCD > 0)
            data.execCD--;
        clearTargets();
        data.runtimeScale = 1;
        data.accurateGain = data.critGain = 0;
        data.replaceBuffKey = data.replaceStateKey = 0;
        data.addSkillSpacialList.clear();
    }

    private void clearTargets()
    {
        dySkillData.runtimeTargetsScale.clear();
        dySkillData.accurateGainTargets.clear();
        dySkillData.critGainTargets.clear();
    }

    public void destory() => dySkillData.dispose();

    // ---- casting ----

    /// <summary>Resolves the skill. Without a target the turn is wasted.</summary>
    public void spellSkill()
    {
        SList<int> rows = SkillHandle.getSkillTargetRowNum(this);
        if (rows.isEmpty())
            caster.executeActionEnd();
        else
            executeSkill(rows);
    }

    private void executeSkill(SList<int> targetRows)
    {
        int side = SkillHandle.getSkillTargetFaction(config, caster.dyUnitData.faction);
        SList<BattleUnit> targets = BattleDriverHandle.getStillAliveUnitsByFactionAndRows(side, targetRows);
        choose(targets);
        SList<BattleUnit> struck = strike(targets);
        BattleDriverHandle.addMsgList(new UnitRefreshVisualInfoMsg { operateType = EnumUnitStageType.refreshVisualInfo, duration = 0, unitSerialIDs = BattleDriverHandle.idsOf(targets) });
        SkillEffects.execute(new SkillEffectRuntimeInfo(dySkillData), caster, struck);
        caster.executeActionEnd();
        foreach (BattleUnit target in struck)
            onAfterSkillDPHandle?.Invoke(this, target);
        BattleUnitHandle.executeSkillBuff(new SkillBuffRuntimeInfo(dySkillData), struck);
        BattleUnitHandle.executeSkillState(new SkillStateRuntimeInfo(dySkillData), struck);
        bury(side, targets);
    }

    private void choose(SList<BattleUnit> targets)
    {
        clearTargets();
        foreach (BattleUnit target in targets)
        {
            dySkillData.runtimeTargetsScale.put(target.serialID, 1);
            dySkillData.accurateGainTargets.put(target.serialID, 0);
            dySkillData.critGainTargets.put(target.serialID, 0);
            onSkillSelectedTargetHandle?.Invoke(this, target);
        }
    }

    /// <summary>Strikes or heals each target, and answers those that weren't missed.</summary>
    private SList<BattleUnit> strike(SList<BattleUnit> targets)
    {
        var struck = new SList<BattleUnit>(targets.size());
        var results = new SpellSkillCmdResultData { skillCfgID = cfgID, skillEffectType = config.type };
        foreach (BattleUnit target in targets)
        {
            DPHResultData result = SkillHandle.calculateSkillDPHData(this, target);
            var record = new BattleSkillTargetResultData { unitSerialID = target.serialID, resultData = result };
            if (config.type == EnumSkillEffectType.cure)
                target.beCure(result.damageValue, record);
            else
                target.beHit(result.damageValue, record);
            if (result.isHitSucess)
            {
                struck.add(target);
                if (config.change > 0 && target.isCanChangeAttr)
                    target.setElement(config.skillelement);
            }
            results.targetDatas.add(record);
        }
        BattleDriverHandle.addMsgList(new UnitExecCmdMsg
        {
            operateType = EnumUnitStageType.execOperate,
            execCmdType = EnumUnitOperate.spellSkill,
            unitSerialID = caster.serialID,
            skillCmdData = results,
            duration = GBattleSkillPhaseConfig.getG(config.skillphase)!.skilltime,
        });
        return struck;
    }

    /// <summary>Closes the ranks after those who fell.</summary>
    private static void bury(int side, SList<BattleUnit> targets)
    {
        var fallen = new SList<long>();
        bool isRowLeft = false;
        foreach (BattleUnit target in targets)
        {
            if (target.isAlive)
                continue;
            fallen.add(target.serialID);
            isRowLeft |= BattleDriverHandle.hasAliveUnit(side, target.dyUnitData.rowNum);
        }
        if (fallen.isEmpty())
            return;
        BattleUnitHandle.unitsRefreshCoor(side);
        BattleDriverHandle.addMsgList(new BattleUnitOnDeadMsg
        {
            operateType = EnumUnitStageType.dead,
            needRefreshCoor = isRowLeft,
            deadSerialIDs = fallen,
            aliveSerialIDs = BattleDriverHandle.getStillAliveUnitSerialIDsWithFaction(side),
            duration = BattleDriverHandle.getTime(Math.Max(0, GConstant.unitDeadTime - (isRowLeft ? 0 : _shorterDeath))),
        });
    }
}
