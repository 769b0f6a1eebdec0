using Battle;

namespace Tarlo.Tests;

public sealed class AttributeHandleTests
{
    /// <summary>Attack 100 against one value that differs; thresholds so that the hit lands and no crit happens, unless said.</summary>
    [Theory]
    [InlineData(GAttributeType.Def, 1, 50)]
    [InlineData(GAttributeType.Def, -1, 150)]
    [InlineData(GAttributeType.Def, 0, 100)]
    [InlineData(GAttributeType.Dodge, -0.5f, 150)]
    public void TheTargetsValuesChangeTheAmount(int type, float value, float expected)
    {
        var target = new AttributePackage();
        target.addAttribute(type, value);
        Assert.Equal(expected, strike(attacker(0), target, 0.9f, 1).damageValue, 3);
    }

    [Theory]
    [InlineData(1, 0.4f, 250, true)]
    [InlineData(1, 0.5f, 100, false)]
    [InlineData(-1, 0.01f, 50, false)]
    public void CriticalHits(float crit, float threshold, float expected, bool isCrit)
    {
        DPHResultData result = strike(attacker(crit), new AttributePackage(), 0.9f, threshold);
        Assert.Equal((expected, isCrit), (MathF.Round(result.damageValue, 3), result.isCrit));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void ADodgeMissesItsShare(float dodge, bool isHit)
    {
        var target = new AttributePackage();
        target.addAttribute(GAttributeType.Dodge, dodge);
        DPHResultData result = strike(attacker(0), target, 0.6f, 1);
        Assert.Equal((isHit, isHit ? 100 : 0), (result.isHitSucess, result.damageValue));
    }

    [Theory]
    [InlineData(0, 0.2f)]
    [InlineData(0.4f, 0)]
    [InlineData(0.4f, 0.3f)]
    public void TheChanceToHitThatIsToldIsTheOneThatCounts(float dodge, float hit)
    {
        (AttributePackage caster, var target) = (attacker(0), new AttributePackage());
        caster.addAttribute(GAttributeType.Hit, hit);
        target.addAttribute(GAttributeType.Dodge, dodge);
        double hits = Enumerable.Range(1, 100).Count(drawn => strike(caster, target, drawn / 100f, 1).isHitSucess) / 100.0;
        Assert.InRange(AttributeHandle.getHitChance(caster, target), hits - 0.011, hits + 0.011);
        Assert.Equal(dodge, target[GAttributeType.Dodge]);
    }

    [Fact]
    public void AHealOnTheOwnSideMeetsNoDefence()
    {
        var target = new AttributePackage();
        target.addAttribute(GAttributeType.Def, 5);
        target.addAttribute(GAttributeType.Dodge, 50);
        var heal = new SkillDPHRuntimeInfo { skilltarget = 2, skillEffect = EnumSkillEffectType.cure, attributetype = GAttributeType.Atk, attributescale = 1, chanceThresholdArr = [0, 1] };
        Assert.Equal(100, AttributeHandle.getAttributeDPH(heal, attacker(0), target).damageValue);
        Assert.Equal((5, 50), (target[GAttributeType.Def], target[GAttributeType.Dodge]));
    }

    private static AttributePackage attacker(float crit)
    {
        var package = new AttributePackage();
        package.addAttribute(GAttributeType.Atk, 100);
        package.addAttribute(GAttributeType.Crit, crit);
        return package;
    }

    private static DPHResultData strike(AttributePackage attacker, AttributePackage target, float hitThreshold, float critThreshold) => AttributeHandle.getAttributeDPH(new SkillDPHRuntimeInfo
    {
        skilltarget = 1, skillEffect = EnumSkillEffectType.hit, attributetype = GAttributeType.Atk, attributescale = 1, chanceThresholdArr = [hitThreshold, critThreshold],
    }, attacker, target);
}
