using Battle;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>The menu in which the player chooses what a unit does.</summary>
public partial class ItemOperationGroupLogic
{
    /// <summary>Opens the menu; the callback gets the one operation that is chosen.</summary>
    public void open(BattleUnitOnPlayCtrlMsg message, Action<UnitOperateData> chosen)
    {
        BattleUnit unit = BattleDriverHandle.getBattleUnitBySerialID(message.unitSerialID)!;
        model.visible = true;
        model.showCtrl.play();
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
            setButton(button, info.spellable, operate);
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
            setButton(button, info.spellable, new UnitOperateData { operateType = EnumUnitOperate.spellSkill, skillCfgId = info.skillCfgID });
        }

        void setButton(OperateBtn button, bool isPossible, UnitOperateData operate)
        {
            button.greyed = !isPossible;
            button.setClick(isPossible ? _ =>
            {
                model.visible = false;
                chosen(operate);
            } : null);
        }
    }
}
