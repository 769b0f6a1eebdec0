namespace Battle;

/// <summary>What the conditions of passive abilities ask.</summary>
internal static class AbilityConditions
{
    private const int _owner = 1;

    private delegate bool UnitTest(BattleUnit unit, float[] parameters);

    private delegate bool SkillTest(SkillObj skill, float[] parameters);

    /// <summary>About a unit: the first parameter says which, 1 the owner, else the target.</summary>
    private static readonly Dictionary<int, UnitTest> _unitTests = new()
    {
        [EnumAbilityConditionType.vit] = static (unit, p) => compareVitality(unit.dyUnitData.vit / unit.dyUnitData.attrPackage[GAttributeType.Vit], (int)p[1], p[2]),
        [EnumAbilityConditionType.pos] = static (unit, p) => unit.dyUnitData.rowNum == (int)p[1],
        [EnumAbilityConditionType.state] = static (unit, _) => hasAbnormalState(unit.stateCtrl),
        [EnumAbilityConditionType.element] = static (unit, p) => unit.dyUnitData.element == (int)p[1],
        [EnumAbilityConditionType.relativePos] = static (unit, p) =>
            BattleDriverHandle.getAliveUnitByFactionAndRowNum(unit.dyUnitData.faction, unit.dyUnitData.rowNum).size() == (int)p[1] + 1,
        [EnumAbilityConditionType.coma] = static (unit, _) => unit.isComa(),
        [EnumAbilityConditionType.buff] = static (unit, _) => unit.buffCtrl.hasTypeBuff(EnumBuffType.buff),
        [EnumAbilityConditionType.debuff] = static (unit, _) => unit.buffCtrl.hasTypeBuff(EnumBuffType.debuff),
        [EnumAbilityConditionType.spriteAttribute] = static (unit, p) => GSpriteInfoConfig.getG(unit.dyUnitData.cfgID)!.likeElement == (int)p[1],
    };

    private static readonly Dictionary<int, SkillTest> _skillTests = new()
    {
        [EnumAbilityConditionType.skillCfgID] = static (skill, p) => skill.cfgID == (int)p[0],
        [EnumAbilityConditionType.skillElement] = static (skill, p) => skill.config.skillelement == (int)p[0],
        [EnumAbilityConditionType.skillEffect] = static (skill, p) => skill.config.type == (int)p[0],
        // 1 never rests, 2 rests.
        [EnumAbilityConditionType.skillCdRound] = static (skill, p) => (int)p[0] == (skill.config.coolround == 0 ? 1 : 2),
        [EnumAbilityConditionType.skillTargetRows] = static (skill, p) => SkillRange.of(skill.config.skillrange).rows.Length == (int)p[0],
        [EnumAbilityConditionType.skillSelectType] = static (skill, p) => SkillRange.of(skill.config.skillrange).kind == (int)p[0],
        [EnumAbilityConditionType.skillCarryState] = static (skill, _) => skill.config.stateKey != 0,
        [EnumAbilityConditionType.skillCarryBuff] = static (skill, _) => skill.config.buffKey != 0,
        [EnumAbilityConditionType.skillCarrySpecial] = static (skill, _) => skill.config.specialArr.Length > 0,
    };

    public static bool check(GBattleAbilityConditionConfig config, in AbilityFiring firing)
    {
        float[] parameters = config.typeparameter;
        if (_unitTests.TryGetValue(config.conditiontype, out UnitTest? ofUnit) && ((int)parameters[0] == _owner ? firing.owner : firing.target) is { } unit)
            return ofUnit(unit, parameters);
        if (_skillTests.TryGetValue(config.conditiontype, out SkillTest? ofSkill) && firing.skill is { } skill)
            return ofSkill(skill, parameters);
        AbilityMistakes.report("GBattleAbilityConditionConfig", config.key, firing.timing);
        return false;
    }

    /// <summary>1 more than, 2 less than, 3 the same per cent.</summary>
    private static bool compareVitality(float share, int mode, float wanted) => mode switch
    {
        1 => share > wanted,
        2 => share < wanted,
        3 => MathF.Round(share * 100) == MathF.Round(wanted * 100),
        _ => true,
    };

    private static bool hasAbnormalState(StateCtrl states)
    {
        for (int type = EnumStateType.imprison; type <= EnumStateType.silence; type++)
            if (states.hasState(type))
                return true;
        return false;
    }
}
