using Battle;

namespace TarloGame;

/// <summary>The menu in which the player chooses what a unit does.</summary>
public partial class ItemOperationGroupLogic
{
    private const int _holdTime = 350, _menuPoint = 200;

    private int _holdTimer;
    private bool _wasHeld;

    /// <summary>Shows whom a skill would reach; null takes the marks away.</summary>
    internal Action<SList<long>?>? markTargets;

    /// <summary>Follows the battle's speed; called when the screen opens and whenever the player changes it.</summary>
    public void refreshShow() => GFGUIUtils.transitionAddBattleSpeedUp(model.showCtrl);

    /// <summary>Opens the menu; the callback gets the one operation that is chosen.</summary>
    public void open(BattleUnitOnPlayCtrlMsg message, Action<UnitOperateData> chosen)
    {
        BattleUnit unit = BattleDriverHandle.getBattleUnitBySerialID(message.unitSerialID)!;
        model.visible = true;
        model.showCtrl.play();
        bool isTaught = BattleDriverHandle.getBattleDriver()!.mode == EnumBattleModeType.normal;
        if (isTaught)
            BattleTeachPointHandle.triggerTeachPoint(_menuPoint);
        model.left_bg.url = model.right_bg.url = GElementTypeConfig.getG(unit.dyUnitData.element)!.operateBgUrl;
        int row = unit.dyUnitData.rowNum;
        setFunction(model.up, EnumOperateFunctionialBtn.up, new UnitOperateData { operateType = EnumUnitOperate.move, moveToRowNum = row - 1 });
        setFunction(model.rest, EnumOperateFunctionialBtn.rest, new UnitOperateData { operateType = EnumUnitOperate.rest });
        setFunction(model.down, EnumOperateFunctionialBtn.down, new UnitOperateData { operateType = EnumUnitOperate.move, moveToRowNum = row + 1 });
        SList<int> skills = unit.getSkillIDList();
        OperateBtn[] buttons = [model.skill1, model.skill2, model.skill3];
        for (int i = 0; i < buttons.Length; i++)
        {
            buttons[i].visible = i < skills.size();
            if (buttons[i].visible)
                setSkill(buttons[i], unit, message.skillBtnInfos!.getSkillInfoByCfgID(skills[i])!);
        }

        void setFunction(OperateBtn button, int type, UnitOperateData operate)
        {
            OperateBtnInfos.FunctionInfo info = message.functionBtnInfos!.getFunctionInfoByOperateKey(type)!;
            button.background.url = "ui://Common/skill-board-lightning";
            setButton(button, info.spellable ? null : info.noSpellMsg, operate);
        }

        void setSkill(OperateBtn button, BattleUnit caster, OperateBtnInfos.SkillInfo info)
        {
            GBattleSkillConfig skill = GBattleSkillConfig.getG(info.skillCfgID)!;
            button.background.url = GElementTypeConfig.getG(skill.skillelement)!.skillBoardUrl;
            button.icon = skill.skillIcon;
            button.title = skill.name;
            int rounds = caster.getSkillCoolingDown(info.skillCfgID);
            button.coolingDownLb.visible = rounds > 0;
            button.coolingDownLb.text = rounds.ToString();
            bindHold(button, caster, info.skillCfgID);
            setButton(button, info.spellable ? null : info.notSpellMsg ?? "", new UnitOperateData { operateType = EnumUnitOperate.spellSkill, skillCfgId = info.skillCfgID },
                () => BattleTeachPointHandle.triggerTeachPoint(info, info.skillCfgID));
        }

        void setButton(OperateBtn button, string? refusal, UnitOperateData operate, Action? teach = null)
        {
            button.greyed = refusal != null;
            button.setClick(_ =>
            {
                if (_wasHeld)
                    return;
                if (refusal != null)
                {
                    if (isTaught)
                        teach?.Invoke();
                    TopTextInfoLogic.show(refusal);
                    return;
                }
                model.visible = false;
                chosen(operate);
            });
        }
    }

    // ---- held skills ----

    /// <summary>While a finger rests on a skill, its card and its targets are shown; letting go then casts nothing.</summary>
    private void bindHold(OperateBtn button, BattleUnit caster, int skillID)
    {
        button.onTouchBegin.set(context =>
        {
            context.captureTouch();
            _wasHeld = false;
            _holdTimer = TimeDriver.instance.setTimeOut(() => explain(caster, skillID), _holdTime);
        });
        button.onTouchEnd.set(_ => stopExplaining());
    }

    private void explain(BattleUnit caster, int skillID)
    {
        _holdTimer = 0;
        _wasHeld = true;
        BoardSpriteSkillDetailLogic.show(new BoardSpriteSkillDetailData
        {
            skillId = skillID, originActionType = EnumOriginActionType.SkillBtn, specialTalentList = caster.dyUnitData.talentInfoDats ?? new SList<TalentInfoData>(),
        }, null);
        markTargets?.Invoke(SkillHandle.getCurrUnitTargetsBySkillID(skillID, EnumUnitFaction.player));
    }

    private void stopExplaining()
    {
        if (_holdTimer > 0)
            TimeDriver.instance.clearTimeOut(_holdTimer);
        _holdTimer = 0;
        BoardSpriteSkillDetailLogic.dispose(-1);
        markTargets?.Invoke(null);
    }
}
