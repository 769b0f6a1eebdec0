/*
 * Works out one skill hit between two packages. getAttributeDPH merges the links of both sides
 * into each other, lets calculate fill the result, and takes the links off in a finally block, so
 * both packages are changed while it runs. calculate keeps a fixed order: hit, raw amount, defence
 * and negative dodge, critical hit; a miss ends it before an amount is set. A heal on the own side
 * skips the hit, defence and dodge steps but can still be critical.
 */
using Battle;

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
        // The closing pass needs the same excluded flags; a link left out only there would stay
        // merged.
        attsATK.poopseMergeTo(attsDEF, false, AttributePackage.EnumAttributeOpposeMargeType.all, excluded);
        try
        {
            calculate(result, skill, new AttributeRunTimeInfo(skill), attsATK, attsDEF, isOwnHeal);
        }
        finally
        {
            attsATK.poopseMergeTo(attsDEF, true, AttributePackage.EnumAttributeOpposeMargeType.all, excluded);
        }
        return result;
    }

    /// <summary>How likely a hit finds its target, without what abilities add to single skills.</summary>
    public static float getHitChance(AttributePackage attsATK, AttributePackage attsDEF)
    {
        attsATK.poopseMergeTo(attsDEF, false, AttributePackage.EnumAttributeOpposeMargeType.all, null);
        try
        {
            // A Dodge of 1 gives 1 − 0.5 = 0.5, of 3 gives 0.25; below 0 the chance stays 1.
            return 1 - Math.Max(0, toShare(attsDEF[GAttributeType.Dodge]));
        }
        finally
        {
            attsATK.poopseMergeTo(attsDEF, true, AttributePackage.EnumAttributeOpposeMargeType.all, null);
        }
    }

    private static void calculate(DPHResultData result, in SkillDPHRuntimeInfo skill, in AttributeRunTimeInfo runTimeInfo, AttributePackage attsATK, AttributePackage attsDEF, bool isOwnHeal)
    {
        if (isOwnHeal)
            result.isHitSucess = true;
        else
            handleHitRate(result, attsDEF, runTimeInfo);
        if (!result.isHitSucess)
            return;
        result.damageValue = attsATK[skill.attributetype] * skill.attributescale;
        if (!isOwnHeal)
        {
            handleReduceDamage(result, attsATK, attsDEF, runTimeInfo);
            handleIncreaseDamage(result, attsDEF, runTimeInfo);
        }
        handleCrit(result, attsATK, runTimeInfo);
    }

    /// <summary>
    /// The draw has to exceed the dodge share: at a dodge of 1, 0.7 hits and 0.5 misses. A
    /// skillAccurateGain of 1 brings that dodge to 0.
    /// </summary>
    private static void handleHitRate(DPHResultData dphResultData, AttributePackage attsDEF, in AttributeRunTimeInfo runTimeInfo) =>
        dphResultData.isHitSucess = draw(runTimeInfo.hitThreshold) > toShare(getDodge(attsDEF, runTimeInfo));

    /// <summary>Defence takes its share; a critical chance below 0 weakens the hit too.</summary>
    private static void handleReduceDamage(DPHResultData dphResultData, AttributePackage attsATK, AttributePackage attsDEF, in AttributeRunTimeInfo runTimeInfo)
    {
        // Def 1 halves the amount and Def 3 leaves a quarter; Def −1 raises it to 1.5 times.
        dphResultData.damageValue *= 1 - toShare(attsDEF[GAttributeType.Def]);
        float crit = getCrit(attsATK, runTimeInfo);
        // A crit of −1 has the share −0.5 and halves the amount.
        if (crit < 0)
            dphResultData.damageValue *= 1 + toShare(crit);
    }

    /// <summary>A dodge below 0 strengthens the hit.</summary>
    private static void handleIncreaseDamage(DPHResultData dphResultData, AttributePackage attsDEF, in AttributeRunTimeInfo runTimeInfo)
    {
        float dodge = getDodge(attsDEF, runTimeInfo);
        // Dodge enters as it is, without toShare: −1 doubles the amount, −3 makes it four times.
        if (dodge < 0)
            dphResultData.damageValue *= 1 - dodge;
    }

    private static void handleCrit(DPHResultData dphResultData, AttributePackage attsATK, in AttributeRunTimeInfo runTimeInfo)
    {
        float chance = toShare(getCrit(attsATK, runTimeInfo));
        if (chance <= draw(runTimeInfo.critThreshold))
            return;
        // The factor grows with the chance: a share of 0.5 gives 2.5 times the amount. Shares stay
        // below 1, which keeps it under 3.
        dphResultData.damageValue *= chance + 2;
        dphResultData.isCrit = true;
    }

    private static float getCrit(AttributePackage attsATK, in AttributeRunTimeInfo runTimeInfo) => attsATK[GAttributeType.Crit] + runTimeInfo.skillCritGain;

    private static float getDodge(AttributePackage attsDEF, in AttributeRunTimeInfo runTimeInfo) => attsDEF[GAttributeType.Dodge] - runTimeInfo.skillAccurateGain;

    /// <summary>Maps any value to a share between −1 and 1: 1 is a half, 2 two thirds.</summary>
    public static float toShare(float value) => value / (MathF.Abs(value) + 1);

    /// <summary>
    /// A threshold of 0 counts as not set and draws at random; another value takes the draw's place
    /// and so fixes the outcome.
    /// </summary>
    private static float draw(float preset) => preset == 0 ? MathUtils.randomFloat() : preset;
}
