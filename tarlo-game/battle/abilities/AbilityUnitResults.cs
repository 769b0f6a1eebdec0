namespace Battle;

internal sealed class AbilityResult_GenerateBuff : BaseAbilityResult
{
    public override bool dealWith(in AbilityProcess process, float[] parameters, bool enable)
    {
        foreach (float key in parameters)
            BattleUnitHandle.executeSkillBuff(new SkillBuffRuntimeInfo((int)key, false), EnumBuffBuilderType.ability, process.caster, process.getReceiver());
        return true;
    }

    public override string? findFault(float[] parameters) => checkKeys(parameters, "buff", static key => GBattleBuffConfig.getG(key) != null);
}

internal sealed class AbilityResult_GenerateState : BaseAbilityResult
{
    public override bool dealWith(in AbilityProcess process, float[] parameters, bool enable)
    {
        foreach (float key in parameters)
            BattleUnitHandle.executeSkillState(new SkillStateRuntimeInfo((int)key), process.caster, process.getReceiver());
        return true;
    }

    public override string? findFault(float[] parameters) => checkKeys(parameters, "state", static key => GBattleStateConfig.getG(key) != null);
}

/// <summary>Changes the owner's attributes: attribute, change, attribute, change …</summary>
internal sealed class AbilityResult_UnitAttrChange : BaseAbilityResult
{
    public override bool dealWith(in AbilityProcess process, float[] parameters, bool enable)
    {
        if (!enable)
        {
            process.abilityObj.takeBackAttributes();
            return true;
        }
        for (int i = 0; i + 1 < parameters.Length; i += 2)
            process.abilityObj.dyAbilityData.attrChangeSMap.put((int)parameters[i],
                process.caster.dyUnitData.attrPackage.addAction((int)parameters[i], AttributePackage.EnumAttributesAction.ADD, parameters[i + 1]));
        return true;
    }

    public override string? findFault(float[] parameters) =>
        parameters.Length is > 0 && parameters.Length % 2 == 0 && parameters.Where((_, i) => i % 2 == 0).All(key => GAttributeConfig.getG((int)key) is { id: not GAttributeType.CritDamage })
            ? null : "is pairs of an attribute (but not 10) and an amount";
}
