using Battle;
using Tarlo.Toolkit;

namespace TarloGame;

// What lies on the card: the turn, buffs and states, knock-out, a monster's plan.
public partial class ItemUnitLogic : IUnitAvatar
{
    private const float _back = 5;

    /// <summary>The side whose turn it is.</summary>
    private static int currFocusFaction = EnumUnitFaction.none;

    private bool _isComa;

    // ---- the battle's calls; they also come for units that have fallen, whose cards have gone ----

    public void bindBattleUnit(IBattleUnit unit) => battleUnit = unit;

    /// <summary>The menu is opened by the message that waits for the player.</summary>
    public void showOperateBoard(bool[] operatableArray, SList<int> spellableSkillList, Action<UnitOperateData> operateFinish)
    {
        var evt = EventShowOperationMenuData.create();
        (evt.unitSerialID, evt.operatableArray, evt.spellableSkillList, evt.operateFinish) = (getBattleUnitSerialID(), operatableArray, spellableSkillList, operateFinish);
        evt.dispatch();
    }

    public void getFocus()
    {
        currFocusFaction = _metaInfo.faction;
        if (IsDisposed())
            return;
        model.nextFocus.stop();
        model.itemUnitUI.nextMark.visible = false;
        light();
        replay(model.focus, 1);
    }

    public void loseFocus()
    {
        currFocusFaction = EnumUnitFaction.none;
        if (IsDisposed())
            return;
        refreshUnitVisualInfo(UnitVisualChange.lostFocus);
        hideIntention();
        stopFocusAnim();
    }

    private void stopFocusAnim()
    {
        model.focus.timeScale = _back * BattleSystemUtils.getBattleSpeed();
        model.focus.playReverse();
    }

    public void refreshNextUnit()
    {
        if (IsDisposed() || model.itemUnitUI.nextMark.visible)
            return;
        // Only one comes next.
        foreach (UIObject other in model.parent?.children ?? [])
            if (other is ItemUnit card)
                card.itemUnitUI.nextMark.visible = card == model;
        light();
        replay(model.nextFocus, 1);
    }

    private void light()
    {
        model.bgLightBoard.url = elementRow?.cardLightUrl ?? "";
        model.bgLightBoard.alpha = 1;
    }

    private static void replay(Transition transition, float speed)
    {
        transition.timeScale = speed * BattleSystemUtils.getBattleSpeed();
        transition.play();
    }

    /// <summary>A turn begins: all is played, and the card shows the unit as it is.</summary>
    public void refreshOnSwitchBattleUnit()
    {
        if (getBattleUnitData() is not { hp: > 0 })
            return;
        updateHp(0, 1, false);
        refreshComaState();
        refreshSpriteElement();
        updateIntention();
    }

    // ---- marks ----

    /// <summary>Marks a target of the skill that is being explained.</summary>
    public void playTargetAnim(bool isPlay)
    {
        if (isPlay)
        {
            light();
            model.target.play(null, -1);
            return;
        }
        model.target.stop();
        model.bgLightBoard.alpha = getBattleUnitData()?.isFocused == true ? 1 : 0;
    }

    /// <summary>While a skill of this unit is being explained, its targets tell how it would strike them.</summary>
    /// <param name="skill">Null when it is over.</param>
    public void showForecast(GBattleSkillConfig? skill, SList<long> targets)
    {
        BattleUnit? caster = BattleDriverHandle.getBattleUnitBySerialID(getBattleUnitSerialID());
        foreach (UIObject other in model.parent?.children ?? [])
            if (other is ItemUnit card && targets.contains(card.logic.getBattleUnitSerialID()))
                card.itemUnitUI.logic.showForecast(skill, caster, BattleDriverHandle.getBattleUnitBySerialID(card.logic.getBattleUnitSerialID()));
    }

    /// <param name="changeType">One of <see cref="UnitVisualChange"/>.</param>
    public void refreshUnitVisualInfo(int changeType) => model.itemUnitUI.logic.showMarks(battleUnit?.getUnitVisualInfoList(), changeType);

    public void clearStateAndBuff() => model.itemUnitUI.logic.showMarks(null, UnitVisualChange.none);

    public void refreshComaState()
    {
        bool isComa = battleUnit?.isComa() == true;
        if (isComa == _isComa)
            return;
        if (isComa)
        {
            model.itemUnitUI.comaIcon.alpha = 1;
            model.itemUnitUI.coma.play(null, -1);
            hideIntention();
            model.itemUnitUI.nextMark.visible = false;
        }
        else
        {
            resetComaAnim();
            updateIntention();
        }
        _isComa = isComa;
    }

    public void resetComaAnim()
    {
        model.itemUnitUI.coma.stop();
        model.itemUnitUI.comaIcon.alpha = 0;
        _isComa = false;
    }

    // ---- intention ----

    private const uint _plainPlan = 0xFFFFFFFF, _heavyPlan = 0xF7585FFF;

    /// <summary>What a monster is about to do; a heavy blow in red.</summary>
    public void updateIntention()
    {
        UnitOperateData? plan = isMonster && battleUnit?.isComa() != true ? getBattleUnitData()?.AIOperate : null;
        string icon = plan?.operateType switch
        {
            EnumUnitOperate.move => plan.moveToRowNum > curRow ? GConstant.intentionForward : GConstant.intentionBackward,
            EnumUnitOperate.rest => GConstant.intentionRest,
            EnumUnitOperate.spellSkill => GBattleSkillConfig.getG(plan.skillCfgId)?.skillIcon ?? "",
            _ => "",
        };
        model.itemUnitUI.intentionBg.visible = model.itemUnitUI.intentionBtn.visible = icon != "";
        model.itemUnitUI.intentionBtn.icon = icon;
        bool isHeavy = plan?.operateType == EnumUnitOperate.spellSkill && GBattleSkillConfig.getG(plan.skillCfgId)?.isHeavyBlow == true;
        model.itemUnitUI.intentionBg.color = isHeavy ? _heavyPlan : _plainPlan;
    }

    private void hideIntention() => model.itemUnitUI.intentionBg.visible = model.itemUnitUI.intentionBtn.visible = false;

    /// <summary>While the player chooses, a finger on the plan explains it.</summary>
    private void onIntentionBtnClick(EventContext context)
    {
        context.captureTouch();
        context.stopPropagation();
        if (currFocusFaction != EnumUnitFaction.player || getBattleUnitData() is not { AIOperate: { } plan } unit)
            return;
        if (plan.operateType == EnumUnitOperate.spellSkill)
            BoardSpriteSkillDetailLogic.show(new BoardSpriteSkillDetailData
            {
                viewOwn = false, skillId = plan.skillCfgId, originActionType = EnumOriginActionType.IntentionBtn, specialTalentList = unit.talentInfoDats,
            }, null);
        else
            TipsWordLogic.open(model.itemUnitUI.intentionBtn, plan.operateType == EnumUnitOperate.rest ? "它打算休息" : plan.moveToRowNum > curRow ? "它打算后退一排" : "它打算前进一排");
    }

    private static void onIntentionBtnLeft(EventContext context)
    {
        BoardSpriteSkillDetailLogic.dispose(-1);
        TipsWordLogic.dispose(-1);
    }
}
