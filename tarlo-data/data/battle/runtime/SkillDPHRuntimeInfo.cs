namespace Battle;

/// <summary>What a skill's effect on one target depends on.</summary>
public struct SkillDPHRuntimeInfo
{
    /// <summary>1 the other side, 2 the caster's own.</summary>
    public int skilltarget;
    /// <summary>One of <see cref="TarloData.EnumSkillEffectType"/>.</summary>
    public int skillEffect;
    /// <summary>The caster's attribute that gives the amount, and its factor.</summary>
    public int attributetype;
    public float attributescale;
    public int skillelement;
    public float accurateGain;
    public float critGain;
    /// <summary>In a duel the draws for hit and critical hit; empty elsewhere.</summary>
    public float[]? chanceThresholdArr;
}
