/*
 * Holds one skill of one unit and runs it from choosing rows to applying states. spellSkill and
 * spellSkillPvPMode differ only in how the row is drawn; both end in executeSkill, which picks the
 * living targets, resets their per-cast values in choose, and then deals damage, special effects,
 * buffs and states in that order. Gains from abilities gather in dySkillData through the two
 * handles and are reset by roundEnd.
 */
namespace Battle;

/// <summary>A unit's skill: whether it can be cast, and all that happens when it is.</summary>
public sealed class SkillObj : BaseSerialData
{
    /// <summary>
    /// Taken off the death time when nobody steps up: a unitDeadTime of 1000 becomes 700.
    /// getUnitDeadTime never lets the result fall below 0.
    /// </summary>
    private const int _shorterDeath = 300;

    public readonly BattleUnit caster;
    public readonly DYBattleSkillData dySkillData = DYBattleSkillData.create();

    /// <summary>A target has been chosen and isn't struck yet.</summary>
    public SkillAbilityHandle? onSkillSelectedTargetHandle;
    /// <summary>A target has been struck or healed.</summary>
    public SkillAbilityHandle? onAfterSkillDPHandle;

    public SkillObj(int cfgID, BattleUnit caster)
    {
        this.caster = caster;
        dySkillData.cfgID = cfgID;
        // The id must be in the skill table, because config is read everywhere without a null
        // check.
        dySkillData.skillConfig = GBattleSkillConfig.getG(cfgID);
    }

    public int cfgID => dySkillData.cfgID;
    public GBattleSkillConfig config => dySkillData.skillConfig!;
    public bool cdIsReady => dySkillData.execCD == 0;
    public bool posIsCorrect => Array.IndexOf(config.skillposition, caster.dyUnitData.rowNum) >= 0;

    /// <summary>
    /// One more than the table says, because the roundEnd of the casting round already takes one
    /// off. A coolround of 2 sets 3 and needs three calls of roundEnd; a coolround of 0 sets 1 and
    /// is ready after one.
    /// </summary>
    public void enterCoolingDown() => dySkillData.execCD = config.coolround + 1;

    /// <summary>One round less to rest; what abilities have added for this round ends.</summary>
    public void roundEnd()
    {
        DYBattleSkillData data = dySkillData;
        if (data.execCD > 0)
            data.execCD--;
        clearTargets();
        // Scales go back to 1 and gains to 0, the values that change nothing in
        // SkillHandle.makeRuntimeInfo.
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

    /// <summary>It takes its caster to another row.</summary>
    public bool canActiveMove() => Array.IndexOf(config.specialArr, GGSpecialType.Backward) >= 0 || Array.IndexOf(config.specialArr, GGSpecialType.Forward) >= 0;

    // ---- casting ----

    /// <summary>Resolves the skill. Without a target the turn is wasted.</summary>
    public void spellSkill() => executeSkill(SkillHandle.getSkillTargetRowNum(getProbableRows(), config.skillrange));

    /// <summary>The same in a duel, where both sides draw from the room's seed.</summary>
    public void spellSkillPvPMode()
    {
        if (BattleDriver.openLog)
            Ctrl.log("PVPBUG - 随机技能行数用的种子 " + DYPvpData.shareData.roomSeed);
        executeSkill(SkillHandle.getSkillTargetRowNumWithSeed(getProbableRows(), config.skillrange, ref DYPvpData.shareData.roomSeed));
    }

    private SList<int> getProbableRows() => SkillHandle.getSkillProbableTargetRowNum(config, caster.dyUnitData.faction);

    private void executeSkill(SList<int> targetRows)
    {
        // The action is ended on this path too; no handle is called and no message is added.
        if (targetRows.isEmpty())
        {
            caster.executeActionEnd();
            return;
        }
        int side = SkillHandle.getSkillTargetFaction(config, caster.dyUnitData.faction);
        SList<BattleUnit> targets = BattleDriverHandle.getStillAliveUnitsByFactionAndRows(side, targetRows);
        // Must come before the damage: it gives each target the entries that the calculation reads
        // and a fresh record for the outcome.
        choose(targets);
        BattleUnitHandle.executeSkillDamage(this, caster, targets);
        BattleDriverHandle.addMsgList(new UnitRefreshVisualInfoMsg { operateType = EnumUnitStageType.refreshVisualInfo, duration = 0, unitSerialIDs = BattleDriverHandle.idsOf(targets) });
        // Read only after executeSkillDamage. Those who were missed drop out here and get no
        // special effects, buffs or states, though the refresh message above still names them.
        SList<BattleUnit> struck = BattleDriverHandle.filter(targets, static target => target.tempBattleData.beHitSuccess);
        BattleUnitHandle.executeSkillEffect(new SkillEffectRuntimeInfo(dySkillData), caster, struck);
        caster.executeActionEnd();
        foreach (BattleUnit target in struck)
            onAfterSkillDPHandle?.Invoke(this, target);
        BattleUnitHandle.executeSkillBuff(new SkillBuffRuntimeInfo(dySkillData), EnumBuffBuilderType.skill, caster, struck);
        BattleUnitHandle.executeSkillState(new SkillStateRuntimeInfo(dySkillData), caster, struck);
    }

    private void choose(SList<BattleUnit> targets)
    {
        clearTargets();
        foreach (BattleUnit target in targets)
        {
            // Neutral entries go in before the handle runs, so that an ability can change them for
            // this target; put in later, they would wipe out its change.
            dySkillData.runtimeTargetsScale.put(target.serialID, 1);
            dySkillData.accurateGainTargets.put(target.serialID, 0);
            dySkillData.critGainTargets.put(target.serialID, 0);
            onSkillSelectedTargetHandle?.Invoke(this, target);
            // A new record for each cast, so that executeSkill doesn't take beHitSuccess from an
            // earlier skill.
            target.tempBattleData = new TempBattleData();
        }
    }

    /// <param name="refreshCoor">Others step up in a row where somebody fell.</param>
    internal static int getUnitDeadTime(bool refreshCoor) => BattleDriverHandle.getTime(Math.Max(0, GConstant.unitDeadTime - (refreshCoor ? 0 : _shorterDeath)));
}
