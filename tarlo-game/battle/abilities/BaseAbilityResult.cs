namespace Battle;

/// <summary>Something that passive abilities do.</summary>
internal abstract class BaseAbilityResult
{
    /// <param name="enable">False when an ability that lasts ends; only changed attributes go back then.</param>
    /// <returns>False when the firing lacks what it would change.</returns>
    public abstract bool dealWith(in AbilityProcess process, float[] parameters, bool enable);

    /// <summary>What is wrong with the parameters of a row in the table; null when they will do.</summary>
    public abstract string? findFault(float[] parameters);

    protected static string? checkKeys(float[] keys, string kind, Func<int, bool> exists) =>
        keys.Length == 0 ? "names no " + kind : keys.All(key => exists((int)key)) ? null : "names a " + kind + " that doesn't exist";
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

/// <summary>Raises one of the skill's values by a share.</summary>
internal abstract class AbilitySkillShareResult : AbilitySkillResult
{
    public override string? findFault(float[] parameters) => parameters.Length == 1 ? null : "needs one share";
}
