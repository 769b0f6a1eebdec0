namespace Battle;

/// <summary>A hit or a healing.</summary>
public class DPHResultData
{
    public float damageValue;
    public bool isHitSucess;
    public bool isCrit;
    public bool isPenetrate;
    /// <summary>One of <see cref="EnumElementEffectType"/>.</summary>
    public short elementEffectType = EnumElementEffectType.noIncreaseAndWeanken;
    public int skillElementType;
}
