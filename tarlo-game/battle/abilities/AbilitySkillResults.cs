namespace Battle;

// The first three count for the whole skill when it is chosen, and for one target when that is chosen; later it is too late.

internal sealed class AbilityResult_SkillDamage : AbilitySkillShareResult
{
    protected override void doDealWith(DYBattleSkillData skill, in AbilityProcess process, float[] parameters)
    {
        if (process.timing == EnumAbilityTiming.spellSkill)
            skill.runtimeScale *= 1 + parameters[0];
        else if (process.timing == EnumAbilityTiming.selectedTarget)
            skill.runtimeTargetsScale.put(process.target!.serialID, skill.runtimeTargetsScale.get(process.target.serialID) * (1 + parameters[0]));
    }
}

internal sealed class AbilityResult_SkillAccurate : AbilitySkillShareResult
{
    protected override void doDealWith(DYBattleSkillData skill, in AbilityProcess process, float[] parameters)
    {
        if (process.timing == EnumAbilityTiming.spellSkill)
            skill.accurateGain += parameters[0];
        else if (process.timing == EnumAbilityTiming.selectedTarget)
            skill.accurateGainTargets.put(process.target!.serialID, skill.accurateGainTargets.get(process.target.serialID) + parameters[0]);
    }
}

internal sealed class AbilityResult_SkillCrit : AbilitySkillShareResult
{
    protected override void doDealWith(DYBattleSkillData skill, in AbilityProcess process, float[] parameters)
    {
        if (process.timing == EnumAbilityTiming.spellSkill)
            skill.critGain += parameters[0];
        else if (process.timing == EnumAbilityTiming.selectedTarget)
            skill.critGainTargets.put(process.target!.serialID, skill.critGainTargets.get(process.target.serialID) + parameters[0]);
    }
}

internal sealed class AbilityResult_ReplaceSkillBuff : AbilitySkillResult
{
    protected override void doDealWith(DYBattleSkillData skill, in AbilityProcess process, float[] parameters) => skill.replaceBuffKey = (int)parameters[0];

    public override string? findFault(float[] parameters) => checkKeys(parameters, "buff", static key => GBattleBuffConfig.getG(key) != null);
}

internal sealed class AbilityResult_ReplaceSkillState : AbilitySkillResult
{
    protected override void doDealWith(DYBattleSkillData skill, in AbilityProcess process, float[] parameters) => skill.replaceStateKey = (int)parameters[0];

    public override string? findFault(float[] parameters) => checkKeys(parameters, "state", static key => GBattleStateConfig.getG(key) != null);
}

internal sealed class AbilityResult_AddSkillSpacial : AbilitySkillResult
{
    protected override void doDealWith(DYBattleSkillData skill, in AbilityProcess process, float[] parameters)
    {
        foreach (float special in parameters)
            skill.addSkillSpacialList.add((int)special);
    }

    public override string? findFault(float[] parameters) => checkKeys(parameters, "special move", static key => GSpecialTypeConfig.getG(key) != null);
}
