namespace Battle;

/// <summary>One firing of an ability: whether it acts, and what then happens. Skill and target belong to some timings only.</summary>
internal readonly record struct AbilityProcess(int timing, AbilityObj abilityObj, SkillObj? skillObj, BattleUnit? target)
{
    /// <summary>Acts each time; or is in force as long as the conditions hold.</summary>
    private const int _triggered = 1, _toggled = 2;

    private static readonly Dictionary<int, BaseAblityCondition> ConditionMap = new()
    {
        [EnumAbilityConditionType.vit] = new AbilityCondition_Vit(),
        [EnumAbilityConditionType.pos] = new AbilityCondition_Pos(),
        [EnumAbilityConditionType.state] = new AbilityCondition_State(),
        [EnumAbilityConditionType.element] = new AbilityCondition_Element(),
        [EnumAbilityConditionType.relativePos] = new AbilityCondition_RelativePos(),
        [EnumAbilityConditionType.coma] = new AbilityCondition_Coma(),
        [EnumAbilityConditionType.buff] = new AbilityCondition_Buff(),
        [EnumAbilityConditionType.debuff] = new AbilityCondition_DeBuff(),
        [EnumAbilityConditionType.spriteAttribute] = new AbilityCondition_SpriteAttribute(),
        [EnumAbilityConditionType.skillCfgID] = new AbilityCondition_SkillCfgID(),
        [EnumAbilityConditionType.skillElement] = new AbilityCondition_SkillElement(),
        [EnumAbilityConditionType.skillEffect] = new AbilityCondition_SkillEffect(),
        [EnumAbilityConditionType.skillCdRound] = new AbilityCondition_SkillCdRound(),
        [EnumAbilityConditionType.skillTargetRows] = new AbilityCondition_SkillTargetRows(),
        [EnumAbilityConditionType.skillSelectType] = new AbilityCondition_SkillSelectType(),
        [EnumAbilityConditionType.skillCarryState] = new AbilityCondition_SkillCarryState(),
        [EnumAbilityConditionType.skillCarryBuff] = new AbilityCondition_SkillCarryBuff(),
        [EnumAbilityConditionType.skillCarrySpecial] = new AbilityCondition_SkillCarrySpecial(),
    };

    /// <summary>Null for a type that no rule knows.</summary>
    public static BaseAblityCondition? findCondition(int type) => ConditionMap.GetValueOrDefault(type);

    private static readonly Dictionary<int, BaseAbilityResult> ResultMap = new()
    {
        [EnumAbilityResultType.skillDamage] = new AbilityResult_SkillDamage(),
        [EnumAbilityResultType.skillAccurate] = new AbilityResult_SkillAccurate(),
        [EnumAbilityResultType.skillCirt] = new AbilityResult_SkillCrit(),
        [EnumAbilityResultType.replaceSkillBuff] = new AbilityResult_ReplaceSkillBuff(),
        [EnumAbilityResultType.replaceSkillState] = new AbilityResult_ReplaceSkillState(),
        [EnumAbilityResultType.addSkillSpacial] = new AbilityResult_AddSkillSpacial(),
        [EnumAbilityResultType.generateBuff] = new AbilityResult_GenerateBuff(),
        [EnumAbilityResultType.generateState] = new AbilityResult_GenerateState(),
        [EnumAbilityResultType.unitAttrChange] = new AbilityResult_UnitAttrChange(),
    };

    /// <summary>Null for a type that no rule carries out.</summary>
    public static BaseAbilityResult? findResult(int type) => ResultMap.GetValueOrDefault(type);

    /// <summary>The ability's owner.</summary>
    public BattleUnit caster => abilityObj.caster;

    public void checkEnable()
    {
        DYAbilityData data = abilityObj.dyAbilityData;
        bool holds = checkCondition();
        if (abilityObj.config.type == _triggered && holds)
            dealWithResult(true);
        else if (abilityObj.config.type == _toggled && holds != data.activatedAbilityValiable)
        {
            data.activatedAbilityValiable = holds;
            dealWithResult(holds);
        }
    }

    private bool checkCondition()
    {
        foreach (int id in abilityObj.config.conditionArr)
        {
            GBattleAbilityConditionConfig config = GBattleAbilityConditionConfig.getG(id)!;
            bool? holds = findCondition(config.conditiontype)?.check(this, config.typeparameter);
            if (holds == null)
                AbilityMistakes.report("GBattleAbilityConditionConfig", config.key, timing);
            if (holds != true)
                return false;
        }
        return true;
    }

    private void dealWithResult(bool enable)
    {
        foreach (int id in abilityObj.config.resultArr)
        {
            GBattleAbilityResultConfig config = GBattleAbilityResultConfig.getG(id)!;
            if (findResult(config.type)?.dealWith(this, config.parameterArr, enable) != true)
                AbilityMistakes.report("GBattleAbilityResultConfig", config.key, timing);
        }
    }

    /// <summary>Who gets a buff or a state: whoever has just been struck, else the owner.</summary>
    public SList<BattleUnit> getReceiver() => new(1) { timing == EnumAbilityTiming.afterSkillDPH ? target! : caster };
}
