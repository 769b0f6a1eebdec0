namespace Battle;

/// <summary>What passive abilities do.</summary>
internal static class AbilityResults
{
    /// <param name="enable">False when an ability that lasts ends; only changed attributes go back then.</param>
    public static void dealWith(GBattleAbilityResultConfig config, in AbilityFiring firing, bool enable)
    {
        float[] parameters = config.parameterArr;
        switch (config.type)
        {
            case EnumAbilityResultType.generateBuff:
                foreach (float key in parameters)
                    BattleUnitHandle.executeSkillBuff(new SkillBuffRuntimeInfo((int)key, false), getReceiver(firing));
                break;
            case EnumAbilityResultType.generateState:
                foreach (float key in parameters)
                    BattleUnitHandle.executeSkillState(new SkillStateRuntimeInfo((int)key), getReceiver(firing));
                break;
            case EnumAbilityResultType.unitAttrChange when enable:
                changeAttributes(firing, parameters);
                break;
            case EnumAbilityResultType.unitAttrChange:
                takeBackAttributes(firing.owner, firing.data);
                break;
            default:
                if (firing.skill == null || !changeSkill(config.type, firing.skill.dySkillData, firing, parameters))
                    AbilityMistakes.report("GBattleAbilityResultConfig", config.key, firing.timing);
                break;
        }
    }

    /// <summary>Whoever has just been struck, else the owner.</summary>
    private static SList<BattleUnit> getReceiver(in AbilityFiring firing) =>
        new(1) { firing.timing == EnumAbilityTiming.afterSkillDPH ? firing.target! : firing.owner };

    // ---- the skill that is cast ----

    private static bool changeSkill(int type, DYBattleSkillData skill, in AbilityFiring firing, float[] parameters)
    {
        // At other moments it is too late for the skill.
        bool isWhole = firing.timing == EnumAbilityTiming.spellSkill, isOne = firing.timing == EnumAbilityTiming.selectedTarget;
        long target = firing.target?.serialID ?? 0;
        float value = parameters[0];
        switch (type)
        {
            case EnumAbilityResultType.skillDamage:
                if (isWhole)
                    skill.runtimeScale *= 1 + value;
                else if (isOne)
                    skill.runtimeTargetsScale.put(target, skill.runtimeTargetsScale.get(target) * (1 + value));
                return true;
            case EnumAbilityResultType.skillAccurate:
                skill.accurateGain += isWhole ? value : 0;
                if (isOne)
                    skill.accurateGainTargets.put(target, skill.accurateGainTargets.get(target) + value);
                return true;
            case EnumAbilityResultType.skillCirt:
                skill.critGain += isWhole ? value : 0;
                if (isOne)
                    skill.critGainTargets.put(target, skill.critGainTargets.get(target) + value);
                return true;
            case EnumAbilityResultType.replaceSkillBuff:
                skill.replaceBuffKey = (int)value;
                return true;
            case EnumAbilityResultType.replaceSkillState:
                skill.replaceStateKey = (int)value;
                return true;
            case EnumAbilityResultType.addSkillSpacial:
                foreach (float special in parameters)
                    skill.addSkillSpacialList.add((int)special);
                return true;
            default:
                return false;
        }
    }

    // ---- the owner's attributes ----

    /// <param name="parameters">Attribute, change, attribute, change …</param>
    private static void changeAttributes(in AbilityFiring firing, float[] parameters)
    {
        for (int i = 0; i + 1 < parameters.Length; i += 2)
            firing.data.attrChangeSMap.put((int)parameters[i],
                firing.owner.dyUnitData.attrPackage.addAction((int)parameters[i], AttributePackage.EnumAttributesAction.ADD, parameters[i + 1]));
    }

    public static void takeBackAttributes(BattleUnit owner, DYAbilityData data)
    {
        data.attrChangeSMap.forEach((type, serial) => owner.dyUnitData.attrPackage.removeAction(type, serial));
        data.attrChangeSMap.clear();
    }
}
