namespace Battle;

/// <summary>A passive ability: at its timings, when its conditions hold, its results happen.</summary>
public sealed class AbilityObj
{
    /// <summary>Acts each time; or is in force as long as the conditions hold.</summary>
    private const int _triggered = 1, _toggled = 2;

    private readonly BattleUnit _owner;
    private readonly GBattleAbilityConfig _config;
    private readonly DYAbilityData _dyAbilityData = DYAbilityData.create();
    private bool _isEvaluating;

    public AbilityObj(GBattleAbilityConfig config, BattleUnit owner)
    {
        (_config, _owner) = (config, owner);
        (_dyAbilityData.cfgID, _dyAbilityData.abilityConfig) = (config.key, config);
        bindAll(true);
    }

    /// <summary>Lets go of all moments, and takes back what it has changed.</summary>
    public void destory()
    {
        bindAll(false);
        AbilityResults.takeBackAttributes(_owner, _dyAbilityData);
        _dyAbilityData.dispose();
    }

    // ---- moments ----

    private void bindAll(bool isOn)
    {
        foreach (int timing in _config.timingArr)
            bind(timing, isOn);
    }

    private void bind(int timing, bool isOn)
    {
        switch (timing)
        {
            case EnumAbilityTiming.spellSkill:
                hook(ref _owner.onUnitSpellSkillHandle, onSpellSkill, isOn);
                break;
            case EnumAbilityTiming.selectedTarget:
                foreach (SkillObj skill in _owner.skills)
                    hook(ref skill.onSkillSelectedTargetHandle, onSelectedTarget, isOn);
                break;
            case EnumAbilityTiming.afterSkillDPH:
                foreach (SkillObj skill in _owner.skills)
                    hook(ref skill.onAfterSkillDPHandle, onAfterSkillDPH, isOn);
                break;
            case EnumAbilityTiming.roundStart:
                hook(ref BattleDriverHandle.getTurnQueueManager().onRoundStartEvent, onRoundStart, isOn);
                break;
            case EnumAbilityTiming.vitChange:
                hook(ref _owner.onVitChangeHandle, onVitChange, isOn);
                break;
            case EnumAbilityTiming.coorChange:
                hook(ref _owner.onSelfCoorChange, onCoorChange, isOn);
                break;
            case EnumAbilityTiming.stateChange:
                hook(ref _owner.stateChangeHandle, onStateChange, isOn);
                break;
            case EnumAbilityTiming.elementChange:
                hook(ref _owner.elementChangeHandle, onElementChange, isOn);
                break;
        }
    }

    private static void hook<T>(ref T? list, T handler, bool isOn) where T : Delegate =>
        list = (T?)(isOn ? Delegate.Combine(list, handler) : Delegate.Remove(list, handler));

    private void onSpellSkill(SkillObj skill) => checkEnable(EnumAbilityTiming.spellSkill, skill);
    private void onSelectedTarget(SkillObj skill, BattleUnit target) => checkEnable(EnumAbilityTiming.selectedTarget, skill, target);
    private void onAfterSkillDPH(SkillObj skill, BattleUnit target) => checkEnable(EnumAbilityTiming.afterSkillDPH, skill, target);
    private void onRoundStart() => checkEnable(EnumAbilityTiming.roundStart);
    private void onVitChange() => checkEnable(EnumAbilityTiming.vitChange);
    private void onCoorChange() => checkEnable(EnumAbilityTiming.coorChange);
    private void onStateChange() => checkEnable(EnumAbilityTiming.stateChange);
    private void onElementChange() => checkEnable(EnumAbilityTiming.elementChange);

    // ---- acting ----

    private void checkEnable(int timing, SkillObj? skill = null, BattleUnit? target = null)
    {
        // A result may bring about the very moment that the ability waits for.
        if (_isEvaluating || !_owner.isAlive)
            return;
        _isEvaluating = true;
        var firing = new AbilityFiring(timing, _dyAbilityData, _owner, skill, target);
        bool holds = checkCondition(firing);
        if (_config.type == _triggered && holds)
            dealWithResult(firing, true);
        else if (_config.type == _toggled && holds != _dyAbilityData.activatedAbilityValiable)
        {
            _dyAbilityData.activatedAbilityValiable = holds;
            dealWithResult(firing, holds);
        }
        _isEvaluating = false;
    }

    private bool checkCondition(in AbilityFiring firing)
    {
        foreach (int id in _config.conditionArr)
            if (!AbilityConditions.check(GBattleAbilityConditionConfig.getG(id)!, firing))
                return false;
        return true;
    }

    private void dealWithResult(in AbilityFiring firing, bool enable)
    {
        foreach (int id in _config.resultArr)
            AbilityResults.dealWith(GBattleAbilityResultConfig.getG(id)!, firing, enable);
    }
}

/// <summary>One moment at which an ability looks whether it acts. Skill and target belong to some timings only.</summary>
public readonly record struct AbilityFiring(int timing, DYAbilityData data, BattleUnit owner, SkillObj? skill, BattleUnit? target);
