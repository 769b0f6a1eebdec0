namespace Battle;

/// <summary>A question that passive abilities ask. It keeps nothing of a firing, since one may set off another.</summary>
internal abstract class BaseAblityCondition
{
    /// <summary>Null when the firing lacks what it asks about.</summary>
    public abstract bool? check(in AbilityProcess process, float[] parameters);

    /// <summary>How many parameters its row in the table needs.</summary>
    public virtual int parameterCount => 1;
}

/// <summary>About a unit. The first parameter says which: 1 the ability's owner, else the target.</summary>
internal abstract class AbilityUnitCondition : BaseAblityCondition
{
    private const int _owner = 1;

    public override bool? check(in AbilityProcess process, float[] parameters) =>
        ((int)parameters[0] == _owner ? process.caster : process.target) is { } unit ? doCheck(unit, parameters) : null;

    protected abstract bool doCheck(BattleUnit unit, float[] parameters);
}

/// <summary>About the skill that is cast.</summary>
internal abstract class AbilitySkillCondition : BaseAblityCondition
{
    public override bool? check(in AbilityProcess process, float[] parameters) => process.skillObj is { } skill ? doCheck(skill.config, parameters) : null;

    public abstract bool doCheck(GBattleSkillConfig skill, float[] parameters);
}
