using Battle;

namespace Tarlo.Tests;

public sealed class AbilityTests : IDisposable
{
    private const int _testKey = 9000;

    private readonly Field _field = new();
    private readonly BattleUnit _owner;
    private readonly BattleUnit _target;
    private readonly SkillObj _skill;

    public AbilityTests()
    {
        _owner = _field.add(EnumUnitFaction.player, 2, 100, 100, (GAttributeType.Atk, 10));
        _target = _field.add(EnumUnitFaction.monster, 1);
        _skill = Field.learn(_owner, Field.hit("1|2"));
    }

    public void Dispose() => _field.Dispose();

    [Theory]
    [InlineData(EnumAbilityConditionType.vit, true, 1, 2, 0.3f, 20)]
    [InlineData(EnumAbilityConditionType.vit, false, 1, 2, 0.3f, 30)]
    [InlineData(EnumAbilityConditionType.vit, true, 1, 3, 0.3f, 30)]
    [InlineData(EnumAbilityConditionType.pos, true, 1, 2, 0, 100)]
    [InlineData(EnumAbilityConditionType.pos, false, 2, 2, 0, 100)]
    [InlineData(EnumAbilityConditionType.relativePos, true, 1, 0, 0, 100)]
    [InlineData(EnumAbilityConditionType.coma, true, 1, 0, 0, 0)]
    [InlineData(EnumAbilityConditionType.state, false, 1, 0, 0, 100)]
    [InlineData(EnumAbilityConditionType.debuff, false, 2, 0, 0, 100)]
    [InlineData(EnumAbilityConditionType.skillElement, true, 5, 0, 0, 100)]
    [InlineData(EnumAbilityConditionType.skillEffect, false, 2, 0, 0, 100)]
    [InlineData(EnumAbilityConditionType.skillCdRound, true, 1, 0, 0, 100)]
    [InlineData(EnumAbilityConditionType.skillCdRound, false, 2, 0, 0, 100)]
    [InlineData(EnumAbilityConditionType.skillTargetRows, true, 2, 0, 0, 100)]
    [InlineData(EnumAbilityConditionType.skillSelectType, true, 2, 0, 0, 100)]
    [InlineData(EnumAbilityConditionType.skillCarryBuff, false, 0, 0, 0, 100)]
    [InlineData(EnumAbilityConditionType.skillCarrySpecial, false, 0, 0, 0, 100)]
    public void Conditions(int type, bool holds, float first, float second, float third, float vitality)
    {
        _owner.dyUnitData.vit = vitality;
        give(1, EnumAbilityTiming.selectedTarget, type, [first, second, third], EnumAbilityResultType.skillDamage, [1]);
        _skill.dySkillData.runtimeTargetsScale.put(_target.serialID, 1);
        _skill.onSkillSelectedTargetHandle!(_skill, _target);
        Assert.Equal(holds ? 2 : 1, _skill.dySkillData.runtimeTargetsScale.get(_target.serialID));
        Assert.DoesNotContain(_field.errors, line => line.Contains("AbilityObj"));
    }

    [Fact]
    public void AnAbilityThatLastsChangesAttributesOnceAndTakesThemBack()
    {
        give(2, EnumAbilityTiming.vitChange, EnumAbilityConditionType.vit, [1, 2, 0.5f], EnumAbilityResultType.unitAttrChange, [GAttributeType.Atk, 50, GAttributeType.Crit, 0.1f]);
        Assert.Equal([10, 60, 60, 10], new float[] { 90, 20, 10, 90 }.Select(vitality =>
        {
            _owner.dyUnitData.vit = vitality;
            _owner.onVitChangeHandle!();
            return _owner.dyUnitData.attrPackage[GAttributeType.Atk];
        }));
        _owner.dyUnitData.vit = 10;
        _owner.onVitChangeHandle!();
        _owner.resetOnBattleEnd();
        Assert.Equal((10, 0), (_owner.dyUnitData.attrPackage[GAttributeType.Atk], _owner.dyUnitData.attrPackage[GAttributeType.Crit]));
        Assert.Null(_owner.onVitChangeHandle);
    }

    [Fact]
    public void AnAbilityThatActsEachRoundAddsUp()
    {
        give(1, EnumAbilityTiming.roundStart, 0, null, EnumAbilityResultType.unitAttrChange, [GAttributeType.Atk, 5]);
        for (int round = 0; round < 3; round++)
            BattleDriverHandle.getTurnQueueManager().onRoundStartEvent!();
        Assert.Equal(25, _owner.dyUnitData.attrPackage[GAttributeType.Atk]);
    }

    [Fact]
    public void AnAbilityThatBringsItsOwnMomentAboutEnds()
    {
        int state = GBattleStateConfig.getGDic().getSortedKeyList().get(0);
        give(1, EnumAbilityTiming.stateChange, 0, null, EnumAbilityResultType.generateState, [state]);
        _owner.casterGenerateStateObj(state, _owner);
        Assert.True(_owner.stateCtrl.hasState(GBattleStateConfig.getG(state)!.type));
    }

    [Fact]
    public void AConditionWithoutItsSkillIsFalseAndToldOnce()
    {
        give(1, EnumAbilityTiming.roundStart, EnumAbilityConditionType.skillElement, [5], EnumAbilityResultType.unitAttrChange, [GAttributeType.Atk, 50]);
        _field.battle.turnMgr.onRoundStartEvent!();
        _field.battle.turnMgr.onRoundStartEvent!();
        Assert.Equal(10, _owner.dyUnitData.attrPackage[GAttributeType.Atk]);
        Assert.Single(_field.errors, line => line.Contains("GBattleAbilityConditionConfig " + _testKey));
    }

    /// <summary>An ability of the owner with one condition, or none, and one result.</summary>
    private void give(int type, int timing, int condition, float[]? conditionValues, int result, float[] resultValues)
    {
        GBattleAbilityConditionConfig.getGDic().put(_testKey, new GBattleAbilityConditionConfig { key = _testKey, conditiontype = condition, typeparameter = conditionValues ?? [] });
        GBattleAbilityResultConfig.getGDic().put(_testKey, new GBattleAbilityResultConfig { key = _testKey, type = result, parameterArr = resultValues });
        GBattleAbilityConfig.getGDic().put(_testKey, new GBattleAbilityConfig
        {
            key = _testKey, type = type, timingArr = [timing], conditionArr = conditionValues == null ? [] : [_testKey], resultArr = [_testKey],
        });
        _owner.addAbilityObj(_testKey);
    }
}
