using Battle;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>What lies on a unit's card.</summary>
public partial class ItemUnitUILogic
{
    /// <summary>How far the marks above a card go down under the bar: "下一个" to below the head, or it would hide the eyes.</summary>
    private const float _barOverlap = 30, _belowHead = 112;

    private const uint _weak = 0xFFB0A6FF, _strong = 0x9CFF89FF;

    /// <summary>Buffs and states with the rounds that they have left.</summary>
    /// <param name="changeType">One of <see cref="UnitVisualChange"/>.</param>
    public void showMarks(SList<UnitVisualInfo>? marks, int changeType)
    {
        model.abnormalList.itemRenderer = (index, cell) => showMark((ItemUnitAbnormal)cell, marks![index], changeType);
        model.abnormalList.numItems = marks?.size() ?? 0;
    }

    private static void showMark(ItemUnitAbnormal view, UnitVisualInfo mark, int changeType)
    {
        GFGUIUtils.transitionAddBattleSpeedUp(view.show, view.change);
        view.round.text = mark.count.ToString();
        if (mark.type == EnumUnitVisualInfoType.state)
            view.iconLoader.url = GStateTypeConfig.getG(mark.subType)?.iconUrl ?? "";
        if (mark.type != EnumUnitVisualInfoType.buff)
            return;
        view.iconLoader.url = mark.subType == EnumBuffType.buff ? GConstant.buffIconUrl : GConstant.debuffIconUrl;
        if (changeType == UnitVisualChange.lostFocus)
            view.change.play();
        else if (changeType == UnitVisualChange.buffAdded)
            view.show.play();
    }

    /// <summary>How likely a skill hits, and what the elements do to it. Healing always hits, but not everybody gains from it.</summary>
    public void showForecast(GBattleSkillConfig? skill, BattleUnit? caster, BattleUnit? target)
    {
        model.hitMark.visible = model.elementMark.visible = false;
        if (skill == null || caster == null || target == null)
            return;
        bool isCure = skill.type == EnumSkillEffectType.cure;
        string effect = isCure ? "治疗" : "伤害";
        model.hitMark.visible = !isCure;
        model.hitLb.text = "命中" + CommonUtils.toPercent(AttributeHandle.getHitChance(caster.dyUnitData.attrPackage, target.dyUnitData.attrPackage));
        (model.elementLb.text, model.elementLb.color) = isCure && !target.isCanBeCure ? ("治疗无效", _weak)
            : isCure && target.dyUnitData.vit >= target.dyUnitData.hp ? ("活力已满", _weak)
            // With both elements it is half of what others take.
            : SkillHandle.getElementEffect(skill, caster, target) switch
            {
                EnumElementEffectType.weaken or EnumElementEffectType.increaseAndWeaken => (effect + "减半", _weak),
                EnumElementEffectType.increase => (effect + "+" + CommonUtils.toPercent(GConstant.IncreaseRatio - 1), _strong),
                _ => ("", 0u),
            };
        model.elementMark.visible = model.elementLb.text != "";
    }

    /// <summary>Keeps the marks above a card out of the bar that the last row of monsters stands under.</summary>
    public void lowerMarks(bool isUnderBar)
    {
        bool wasUnderBar = model.nextMark.y > 0;
        model.nextMark.y = isUnderBar ? _belowHead : 0;
        if (wasUnderBar != isUnderBar)
            foreach (UIObject mark in (ReadOnlySpan<UIObject>)[model.intentionBg, model.intentionBtn])
                mark.y += isUnderBar ? _barOverlap : -_barOverlap;
    }
}
