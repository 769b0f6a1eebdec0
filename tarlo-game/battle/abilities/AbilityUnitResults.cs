namespace Battle;

internal sealed class AbilityResult_GenerateBuff : BaseAbilityResult
{
    public override bool dealWith(in AbilityProcess process, float[] parameters, bool enable)
    {
        foreach (float key in parameters)
            BattleUnitHandle.executeSkillBuff(new SkillBuffRuntimeInfo((int)key, false), EnumBuffBuilderType.ability, process.caster, process.getReceiver());
        return true;
    }
}

internal sealed class AbilityResult_GenerateState : BaseAbilityResult
{
    public override bool dealWith(in AbilityProcess process, float[] parameters, bool enable)
    {
        foreach (float key in parameters)
            BattleUnitHandle.executeSkillState(new SkillStateRuntimeInfo((int)key), process.caster, process.getReceiver());
        return true;
    }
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
}
