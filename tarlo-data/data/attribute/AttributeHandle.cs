using Battle;
using TarloEngine;

namespace TarloData;

/// <summary>What two units' attributes make of a skill: hit or miss, amount, defence, critical hit.</summary>
public static partial class AttributeHandle
{
    private const int _ownSide = 2;

    public static DPHResultData getAttributeDPH(in SkillDPHRuntimeInfo skill, AttributePackage attsATK, AttributePackage attsDEF)
    {
        var result = new DPHResultData { skillElementType = skill.skillelement };
        bool isOwnHeal = skill.skilltarget == _ownSide && skill.skillEffect == EnumSkillEffectType.cure;
        bool[]? excluded = isOwnHeal ? GAttributeConfigEx.excludeAttrType : null;
        attsATK.poopseMergeTo(attsDEF, false, AttributePackage.EnumAttributeOpposeMargeType.all, excluded);
        try
        {
            calculate(result, skill, attsATK, attsDEF, isOwnHeal);
        }
        finally
        {
            attsATK.poopseMergeTo(attsDEF, true, AttributePackage.EnumAttributeOpposeMargeType.all, excluded);
        }
        return result;
    }

    private static void calculate(DPHResultData result, in SkillDPHRuntimeInfo skill, AttributePackage attsATK, AttributePackage attsDEF, bool isOwnHeal)
    {
        result.isHitSucess = isOwnHeal || draw(skill.hitThreshold) > toShare(getDodge(skill, attsDEF));
        if (!result.isHitSucess)
            return;
        result.damageValue = attsATK[skill.attributetype] * skill.attributescale;
        float crit = attsATK[GAttributeType.Crit] + skill.critGain;
        if (!isOwnHeal)
            handleDefence(result, crit, getDodge(skill, attsDEF), attsDEF[GAttributeType.Def]);
        float chance = toShare(crit);
        if (chance <= draw(skill.critThreshold))
            return;
        result.damageValue *= chance + 2;
        result.isCrit = true;
    }

    private static float getDodge(in SkillDPHRuntimeInfo skill, AttributePackage attsDEF) => attsDEF[GAttributeType.Dodge] - skill.accurateGain;

    /// <summary>Defence takes its share; below 0 a critical chance weakens the hit, and a dodge strengthens it.</summary>
    private static void handleDefence(DPHResultData result, float crit, float dodge, float defence)
    {
        result.damageValue *= 1 - toShare(defence);
        if (crit < 0)
            result.damageValue *= 1 + toShare(crit);
        if (dodge < 0)
            result.damageValue *= 1 - dodge;
    }

    /// <summary>Maps any value to a share between −1 and 1: 1 is a half, 2 two thirds.</summary>
    private static float toShare(float value) => value / (MathF.Abs(value) + 1);

    private static float draw(float preset) => preset == 0 ? MathUtils.randomFloat() : preset;
}
