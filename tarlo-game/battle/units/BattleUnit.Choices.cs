/*
 * Decides what a unit may do now, for the buttons and for checking an operation. Both ways share
 * getNotSpellType for skills and isImprisoned for moves, so a change there reaches the menu and
 * findMistake alike. The button methods turn each refusal into a translated text, while
 * findMistake answers with the broken rule or null.
 */
namespace Battle;

// What a unit may do, and why not the rest. Asking draws nothing, so a question never changes the battle.
public sealed partial class BattleUnit
{
    public SkillObj? getSkillObjByCfgID(int skillCfgID) => SkillHandle.getSkillObjBySkillCfgID(skillSMap, skillCfgID);

    /// <summary>
    /// Takes the serial id of the skill object, not the config id that operations and buttons
    /// carry.
    /// </summary>
    public SkillObj? getSkillObjBySerialID(long serialID) => skillSMap.getBySerialID(serialID);

    /// <summary>One of <see cref="EnumNotSpellSkillType"/>; none for a skill that can be cast now.</summary>
    public int getNotSpellType(SkillObj skill) =>
        isSilent(skill) ? EnumNotSpellSkillType.Silence
        : !skill.cdIsReady ? EnumNotSpellSkillType.CD
        : !skill.posIsCorrect ? EnumNotSpellSkillType.Pos
        : !SkillHandle.hasTarget(skill) ? EnumNotSpellSkillType.NoneTarget
        : EnumNotSpellSkillType.none;

    /// <summary>Silence stops only skills that never rest.</summary>
    internal bool isSilent(SkillObj skill) => skill.config.coolround == 0 && stateCtrl.hasState(EnumStateType.silence);

    private bool isImprisoned => stateCtrl.hasState(EnumStateType.imprison);

    public OperateBtnInfos getFunctionBtnInfos()
    {
        var infos = new OperateBtnInfos();
        infos.initFunctionInfos();
        // Imprisonment comes first because it forbids both directions, whatever the row. Otherwise
        // an outer row loses only the button that leads out of the field, and a unit between them
        // keeps what initFunctionInfos has set.
        if (isImprisoned)
        {
            forbid(EnumOperateFunctionialBtn.up, "noMoveCauseOfImprison");
            forbid(EnumOperateFunctionialBtn.down, "noMoveCauseOfImprison");
        }
        else if (dyUnitData.rowNum == _lastRow)
            forbid(EnumOperateFunctionialBtn.down, "noMoveCauseOfLast");
        else if (dyUnitData.rowNum == _firstRow)
            forbid(EnumOperateFunctionialBtn.up, "noMoveCauseOfFront");
        return infos;

        void forbid(int button, string reason) => infos.setValiableFunctionInfo(button, false, GLanguageConfig.getText(reason));
    }

    public OperateBtnInfos getSpellableSkillInfos()
    {
        var infos = new OperateBtnInfos();
        foreach (SkillObj skill in skillSMap)
        {
            // Only the first reason is reported, in the order silence, cooldown, position, target:
            // a resting skill whose caster also stands in the wrong row shows the cooldown text.
            int reason = getNotSpellType(skill);
            infos.addSkillInfo(new OperateBtnInfos.SkillInfo
            {
                skillCfgID = skill.cfgID,
                spellable = reason == EnumNotSpellSkillType.none,
                notSpellType = reason,
                notSpellMsg = reason switch
                {
                    EnumNotSpellSkillType.Silence => GLanguageConfig.getText("noSpellCauseOfSilence"),
                    EnumNotSpellSkillType.CD => GLanguageConfig.getText("noSpellCauseOfCD"),
                    EnumNotSpellSkillType.Pos => GLanguageConfig.getText("noSpellCauseOfPos"),
                    EnumNotSpellSkillType.NoneTarget => GLanguageConfig.getText("noSpellCauseOfNoneTarget"),
                    _ => "",
                },
            });
        }
        return infos;
    }

    /// <summary>The rule that an operation breaks, or null if the unit may do it now.</summary>
    internal string? findMistake(UnitOperateData operate)
    {
        // A null means allowed, so each refusal needs a text and an unknown operation type must
        // not fall through to null.
        switch (operate.operateType)
        {
            case EnumUnitOperate.rest:
                return null;
            case EnumUnitOperate.move:
                // The distance is checked first, so staying put (0) or jumping two rows fails
                // there. A step from _firstRow to the row before it has the right distance and is
                // stopped by the range check; imprisonment is asked last.
                return Math.Abs(operate.moveToRowNum - dyUnitData.rowNum) != 1 ? "a move of one row"
                    : operate.moveToRowNum is < _firstRow or > _lastRow ? "three rows"
                    : isImprisoned ? "imprisoned units stay" : null;
            // The guard matches only if the unit owns the skill; an id it doesn't have falls to
            // the next case. The order of these two cases therefore matters.
            case EnumUnitOperate.spellSkill when getSkillObjByCfgID(operate.skillCfgId) is { } skill:
                return getNotSpellType(skill) == EnumNotSpellSkillType.none ? null : "a skill that can be cast now";
            case EnumUnitOperate.spellSkill:
                return "a skill of its own";
            default:
                return "a known operation";
        }
    }
}
