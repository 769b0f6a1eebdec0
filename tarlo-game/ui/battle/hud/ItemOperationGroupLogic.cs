using Battle;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>The menu in which the player chooses what a unit does. Of each opening comes one operation.</summary>
public partial class ItemOperationGroupLogic
{
    /// <summary>Up to this room the tutorial wants skills only.</summary>
    private const int _lastSkillRoom = 3;

    private const int _menuPoint = 200;

    private bool _isReleaseSkill;

    private OperateBtn[] skillButtons => [model.skill1, model.skill2, model.skill3];

    public override void onShow()
    {
        base.onShow();
        setFace(model.up, GConstant.intentionForward);
        setFace(model.rest, GConstant.intentionRest);
        setFace(model.down, GConstant.intentionBackward);

        static void setFace(OperateBtn button, string icon)
        {
            button.btn.icon = icon;
            button.btn.background.url = GConstant.operateBackground;
            button.coolingDownBg.alpha = 0;
            button.coolingDownLb.text = "";
        }
    }

    /// <summary>The battle's speed has changed.</summary>
    public void refreshShow() => GFGUIUtils.transitionAddBattleSpeedUp(model.showCtrl);

    // ---- opening ----

    public void onShowOperationMenu(int cfgID, ItemUnitLogic itemUnit, OperateBtnInfos functionBtnInfos, OperateBtnInfos skillBtnInfos, Action<UnitOperateData> over)
    {
        int row = itemUnit.getBattleUnitData()!.rowNum;
        foreach (OperateBtn button in skillButtons)
            button.logic.release();
        _isReleaseSkill = false;
        bindFunction(model.up, EnumOperateFunctionialBtn.up, "前进：走到前一排", new UnitOperateData { operateType = EnumUnitOperate.move, moveToRowNum = row - 1 });
        bindFunction(model.rest, EnumOperateFunctionialBtn.rest, getRestWords(itemUnit.getBattleUnitData()!), new UnitOperateData { operateType = EnumUnitOperate.rest });
        bindFunction(model.down, EnumOperateFunctionialBtn.down, "后退：退到后一排", new UnitOperateData { operateType = EnumUnitOperate.move, moveToRowNum = row + 1 });
        SList<int> skills = itemUnit.battleUnit!.getSkillIDList();
        for (int i = 0; i < skillButtons.Length; i++)
        {
            skillButtons[i].visible = i < skills.size();
            if (i < skills.size())
                bindSkill(skillButtons[i], itemUnit, skillBtnInfos.getSkillInfoByCfgID(skills[i])!, over);
        }
        playShowOperateBoardAnim(itemUnit, () =>
        {
            model.inert = false;
            if (BattleSystemUtils.isGuideMode())
                GuideSteps.offer();
            else if (BattleDriverHandle.getCurMode() == EnumBattleModeType.normal)
                BattleTeachPointHandle.triggerTeachPoint(_menuPoint);
        });

        void bindFunction(OperateBtn button, int key, string words, UnitOperateData operation)
        {
            OperateBtnInfos.FunctionInfo info = functionBtnInfos.getFunctionInfoByOperateKey(key)!;
            button.greyed = !info.spellable;
            explain(button, info.spellable ? words + "\n松手执行，滑开取消" : words);
            button.logic.onClick = () =>
            {
                if (BattleSystemUtils.isGuideMode() && AdventureSystemUtils.getCurRoomData() is { ID: <= _lastSkillRoom })
                    TopTextInfoLogic.refuse("教学进行中暂不可用");
                else if (!info.spellable)
                    TopTextInfoLogic.refuse(info.noSpellMsg);
                else
                    choose(operation, over);
            };
        }
    }

    private static string getRestWords(DYBattleUnitData unit) => unit.vit >= unit.hp
        ? "休息：活力已满，只会跳过这个回合"
        : "休息：恢复" + CommonUtils.toHundredths(GConstant.restvitality) + "%的活力";

    /// <summary>As with the skills: a finger that rests reads, and sliding off gives no order.</summary>
    private static void explain(OperateBtn button, string words)
    {
        button.logic.onLongPress = () => TipsWordLogic.open(button, words);
        button.logic.onFirstMoveOut = button.logic.onTouchEnd = static () => TipsWordLogic.dispose(-1);
    }

    private void playShowOperateBoardAnim(ItemUnitLogic itemUnit, Action over)
    {
        // In the tutorial a lesson comes before the tap that it explains.
        (model.visible, model.inert) = (true, BattleSystemUtils.isGuideMode());
        model.left_bg.url = model.right_bg.url = GElementTypeConfig.getG(itemUnit.getElement())!.operateBgUrl;
        model.showCtrl.play(over);
    }

    /// <summary>The first choice counts; it is handed on once the menu has gone.</summary>
    private void choose(UnitOperateData operation, Action<UnitOperateData> over)
    {
        if (_isReleaseSkill)
            return;
        _isReleaseSkill = true;
        playHideOperationMenu(() => over(operation));
    }

    /// <summary>From here on a tap neither chooses, explains nor refuses.</summary>
    public void playHideOperationMenu(Action? over)
    {
        model.inert = true;
        model.showCtrl.playReverse(() =>
        {
            model.visible = false;
            over?.Invoke();
        });
    }

    // ---- skills ----

    /// <summary>A finger that rests on a skill sees its card and its targets. Let go there, it casts; slid off, it doesn't.</summary>
    private void bindSkill(OperateBtn button, ItemUnitLogic itemUnit, OperateBtnInfos.SkillInfo info, Action<UnitOperateData> over)
    {
        GBattleSkillConfig skill = GBattleSkillConfig.getG(info.skillCfgID)!;
        button.btn.icon = skill.skillIcon;
        button.btn.background.url = GElementTypeConfig.getG(skill.skillelement)!.skillBoardUrl;
        button.title = skill.name;
        button.greyed = !info.spellable;
        int rounds = itemUnit.getSkillCoolingDown(skill.key);
        button.coolingDownBg.alpha = rounds > 0 ? 0.8f : 0;
        button.coolingDownLb.text = rounds > 0 ? rounds.ToString() : "";

        SList<long> targets = SkillHandle.getCurrUnitTargetsBySkillID(skill.key, EnumUnitFaction.player);
        bool isExplained = false;
        OperateBtnLogic press = button.logic;
        press.onTouchStart = info.spellable ? null : () =>
        {
            if (BattleDriverHandle.getCurMode() == EnumBattleModeType.normal)
                BattleTeachPointHandle.triggerTeachPoint(info, skill.key);
            TopTextInfoLogic.show(info.notSpellMsg ?? "");
        };
        press.onLongPress = () =>
        {
            isExplained = true;
            BoardSpriteSkillDetailLogic.show(new BoardSpriteSkillDetailData
            {
                skillId = skill.key, originActionType = EnumOriginActionType.SkillBtn, isCastOnRelease = info.spellable, specialTalentList = itemUnit.getBattleUnitData()!.talentInfoDats ?? new SList<TalentInfoData>(),
            }, null);
            showTargets(targets, true);
            itemUnit.showForecast(skill, targets);
        };
        press.onFirstMoveOut = press.onTouchEnd = () =>
        {
            if (!isExplained)
                return;
            isExplained = false;
            BoardSpriteSkillDetailLogic.dispose(-1);
            showTargets(targets, false);
            itemUnit.showForecast(null, targets);
        };
        press.onClick = info.spellable ? () => choose(new UnitOperateData { operateType = EnumUnitOperate.spellSkill, skillCfgId = skill.key }, over) : static () => Stage.answerTap(Stage.refuseSound);
    }

    /// <summary>Darkens the field but for a skill's targets, and marks them.</summary>
    private static void showTargets(SList<long> targets, bool isShown)
    {
        EventShowSkillMaskData.create(isShown, targets).dispatch();
        EventBattleSkillTargetAnimData.create(targets, isShown ? 1 : 0).dispatch();
    }
}
