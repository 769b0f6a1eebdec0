namespace Battle;

internal sealed class AbilityCondition_Vit : AbilityUnitCondition
{
    public override int parameterCount => 3;

    /// <summary>More than, less than, or the same per cent of the unit's vitality.</summary>
    protected override bool doCheck(BattleUnit unit, float[] parameters)
    {
        float share = unit.dyUnitData.vit / unit.dyUnitData.attrPackage[GAttributeType.Vit], wanted = parameters[2];
        return (int)parameters[1] switch
        {
            1 => share > wanted,
            2 => share < wanted,
            3 => MathF.Round(share * 100) == MathF.Round(wanted * 100),
            _ => true,
        };
    }
}

internal sealed class AbilityCondition_Pos : AbilityUnitCondition
{
    public override int parameterCount => 2;

    protected override bool doCheck(BattleUnit unit, float[] parameters) => unit.dyUnitData.rowNum == (int)parameters[1];
}

internal sealed class AbilityCondition_State : AbilityUnitCondition
{
    protected override bool doCheck(BattleUnit unit, float[] parameters) => unit.stateCtrl.isAnyAbnormal;
}

internal sealed class AbilityCondition_Element : AbilityUnitCondition
{
    public override int parameterCount => 2;

    protected override bool doCheck(BattleUnit unit, float[] parameters) => unit.dyUnitData.element == (int)parameters[1];
}

/// <summary>So many others stand in the unit's row.</summary>
internal sealed class AbilityCondition_RelativePos : AbilityUnitCondition
{
    public override int parameterCount => 2;

    protected override bool doCheck(BattleUnit unit, float[] parameters) =>
        BattleDriverHandle.getAliveUnitByFactionAndRowNum(unit.dyUnitData.faction, unit.dyUnitData.rowNum).size() == (int)parameters[1] + 1;
}

internal sealed class AbilityCondition_Coma : AbilityUnitCondition
{
    protected override bool doCheck(BattleUnit unit, float[] parameters) => unit.isComa();
}

internal sealed class AbilityCondition_Buff : AbilityUnitCondition
{
    protected override bool doCheck(BattleUnit unit, float[] parameters) => unit.buffCtrl.hasTypeBuff(EnumBuffType.buff);
}

internal sealed class AbilityCondition_DeBuff : AbilityUnitCondition
{
    protected override bool doCheck(BattleUnit unit, float[] parameters) => unit.buffCtrl.hasTypeBuff(EnumBuffType.debuff);
}

/// <summary>The element that the unit was born with.</summary>
internal sealed class AbilityCondition_SpriteAttribute : AbilityUnitCondition
{
    public override int parameterCount => 2;

    protected override bool doCheck(BattleUnit unit, float[] parameters) => GSpriteInfoConfig.getG(unit.dyUnitData.cfgID)!.likeElement == (int)parameters[1];
}
