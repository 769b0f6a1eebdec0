namespace Battle;

/// <summary>Something that passive abilities do.</summary>
internal abstract class BaseAbilityResult
{
    /// <param name="enable">False when an ability that lasts ends; only changed attributes go back then.</param>
    /// <returns>False when the firing lacks what it would change.</returns>
    public abstract bool dealWith(in AbilityProcess process, float[] parameters, bool enable);
}

/// <summary>Changes the skill that is cast.</summary>
internal abstract class AbilitySkillResult : BaseAbilityResult
{
    public override bool dealWith(in AbilityProcess process, float[] parameters, bool enable)
    {
        if (process.skillObj == null)
            return false;
        doDealWith(process.skillObj.dySkillData, process, parameters);
        return true;
    }

    protected abstract void doDealWith(DYBattleSkillData skill, in AbilityProcess process, float[] parameters);
}
