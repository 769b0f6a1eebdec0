namespace Battle;

/// <summary>A passive ability: at its timings, when its conditions hold, its results happen.</summary>
public sealed class AbilityObj : BaseSerialData
{
    public readonly BattleUnit caster;
    internal readonly DYAbilityData dyAbilityData = DYAbilityData.create();
    private bool _isEvaluating;

    public AbilityObj(GBattleAbilityConfig config, BattleUnit caster)
    {
        this.caster = caster;
        (dyAbilityData.cfgID, dyAbilityData.abilityConfig) = (config.key, config);
        foreach (int timing in config.timingArr)
            bindAbilityHandle(timing);
    }

    public GBattleAbilityConfig config => dyAbilityData.abilityConfig!;

    /// <summary>Lets go of all moments.</summary>
    public void destory()
    {
        foreach (int timing in config.timingArr)
            unbindAbilityHandle(timing);
        dyAbilityData.dispose();
    }

    /// <summary>Takes back what it has changed in its owner's attributes.</summary>
    internal void takeBackAttributes()
    {
        dyAbilityData.attrChangeSMap.forEach((type, serial) => caster.dyUnitData.attrPackage.removeAction(type, serial));
        dyAbilityData.attrChangeSMap.clear();
    }

    // ---- moments ----

    private void bindAbilityHandle(int timing) => bind(timing, true);

    private void unbindAbilityHandle(int timing) => bind(timing, false);

    private void bind(int timing, bool isOn)
    {
        switch (timing)
        {
            case EnumAbilityTiming.spellSkill:
                hook(ref caster.onUnitSpellSkillHandle, UnitSpellSkillEvent, isOn);
                break;
            case EnumAbilityTiming.selectedTarget:
                foreach (SkillObj skill in caster.skillSMap)
                    hook(ref skill.onSkillSelectedTargetHandle, onSkillSelectedTargetEvent, isOn);
                break;
            case EnumAbilityTiming.afterSkillDPH:
                foreach (SkillObj skill in caster.skillSMap)
                    hook(ref skill.onAfterSkillDPHandle, onAfterSkillDPHEvent, isOn);
                break;
            case EnumAbilityTiming.roundStart:
                hook(ref BattleDriverHandle.getTurnQueueManager().onRoundStartEvent, onRoundStartEvent, isOn);
                break;
            case EnumAbilityTiming.vitChange:
                hook(ref caster.onVitChangeHandle, onVitChangeEvent, isOn);
                break;
            case EnumAbilityTiming.coorChange:
                hook(ref caster.onSelfCoorChange, onCoorChangeEvent, isOn);
                break;
            case EnumAbilityTiming.stateChange:
                hook(ref caster.stateChangeHandle, onStateChangeEvent, isOn);
                break;
            case EnumAbilityTiming.elementChange:
                hook(ref caster.elementChangeHandle, onElementChangeEvent, isOn);
                break;
        }
    }

    private static void hook<T>(ref T? list, T handler, bool isOn) where T : Delegate =>
        list = (T?)(isOn ? Delegate.Combine(list, handler) : Delegate.Remove(list, handler));

    private void UnitSpellSkillEvent(SkillObj skill) => fire(EnumAbilityTiming.spellSkill, skill);
    private void onSkillSelectedTargetEvent(SkillObj skill, BattleUnit target) => fire(EnumAbilityTiming.selectedTarget, skill, target);
    private void onAfterSkillDPHEvent(SkillObj skill, BattleUnit target) => fire(EnumAbilityTiming.afterSkillDPH, skill, target);
    private void onRoundStartEvent() => fire(EnumAbilityTiming.roundStart);
    private void onVitChangeEvent() => fire(EnumAbilityTiming.vitChange);
    private void onCoorChangeEvent() => fire(EnumAbilityTiming.coorChange);
    private void onStateChangeEvent(int changeType) => fire(EnumAbilityTiming.stateChange);
    private void onElementChangeEvent() => fire(EnumAbilityTiming.elementChange);

    private void fire(int timing, SkillObj? skill = null, BattleUnit? target = null)
    {
        // A result may bring about the very moment that the ability waits for.
        if (_isEvaluating || !caster.isAlive)
            return;
        _isEvaluating = true;
        try
        {
            new AbilityProcess(timing, this, skill, target).checkEnable();
        }
        finally
        {
            _isEvaluating = false;
        }
    }
}
