namespace Battle;

internal sealed class AbilityCondition_SkillCfgID : AbilitySkillCondition
{
    public override bool doCheck(GBattleSkillConfig skill, float[] parameters) => skill.key == (int)parameters[0];
}

internal sealed class AbilityCondition_SkillElement : AbilitySkillCondition
{
    public override bool doCheck(GBattleSkillConfig skill, float[] parameters) => skill.skillelement == (int)parameters[0];
}

internal sealed class AbilityCondition_SkillEffect : AbilitySkillCondition
{
    public override bool doCheck(GBattleSkillConfig skill, float[] parameters) => skill.type == (int)parameters[0];
}

/// <summary>1 never rests, 2 rests.</summary>
internal sealed class AbilityCondition_SkillCdRound : AbilitySkillCondition
{
    public override bool doCheck(GBattleSkillConfig skill, float[] parameters) => (int)parameters[0] == (skill.coolround == 0 ? 1 : 2);
}

internal sealed class AbilityCondition_SkillTargetRows : AbilitySkillCondition
{
    public override bool doCheck(GBattleSkillConfig skill, float[] parameters) => SkillRange.of(skill.skillrange).rows.Length == (int)parameters[0];
}

internal sealed class AbilityCondition_SkillSelectType : AbilitySkillCondition
{
    public override bool doCheck(GBattleSkillConfig skill, float[] parameters) => SkillRange.of(skill.skillrange).kind == (int)parameters[0];
}

internal sealed class AbilityCondition_SkillCarryState : AbilitySkillCondition
{
    public override int parameterCount => 0;

    public override bool doCheck(GBattleSkillConfig skill, float[] parameters) => skill.stateKey != 0;
}

internal sealed class AbilityCondition_SkillCarryBuff : AbilitySkillCondition
{
    public override int parameterCount => 0;

    public override bool doCheck(GBattleSkillConfig skill, float[] parameters) => skill.buffKey != 0;
}

internal sealed class AbilityCondition_SkillCarrySpecial : AbilitySkillCondition
{
    public override int parameterCount => 0;

    public override bool doCheck(GBattleSkillConfig skill, float[] parameters) => skill.specialArr.Length > 0;
}

// These two are asked as one by the number of rows and the way of choosing; no row of the table leads to them.

/// <summary>All of so many rows are struck.</summary>
internal sealed class AbilityCondition_SkillCover : AbilitySkillCondition
{
    public override bool doCheck(GBattleSkillConfig skill, float[] parameters) =>
        SkillRange.of(skill.skillrange) is { kind: SkillRange.ALL } range && range.rows.Length == (int)parameters[0];
}

/// <summary>One of so many rows is struck.</summary>
internal sealed class AbilityCondition_SkillRandom : AbilitySkillCondition
{
    public override bool doCheck(GBattleSkillConfig skill, float[] parameters) =>
        SkillRange.of(skill.skillrange) is { kind: SkillRange.ONE } range && range.rows.Length == (int)parameters[0];
}
