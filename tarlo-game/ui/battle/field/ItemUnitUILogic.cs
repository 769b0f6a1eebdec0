using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>What lies on a unit's card.</summary>
public partial class ItemUnitUILogic
{
    private const float _barOverlap = 24;

    private static readonly string[] _intentions = ["", "", "ui://Common/intent-forward", "ui://Common/intent-rest"];

    public void showMarks(SList<UnitVisualInfo>? marks)
    {
        model.abnormalList.itemRenderer = (index, cell) =>
        {
            UnitVisualInfo mark = marks![index];
            var view = (ItemUnitAbnormal)cell;
            view.iconLoader.url = mark.type == EnumUnitVisualInfoType.state ? GStateTypeConfig.getG(mark.subType)!.iconUrl
                : mark.subType == EnumBuffType.buff ? "ui://Common/mark-buff" : "ui://Common/mark-debuff";
            view.round.text = mark.count.ToString();
        };
        model.abnormalList.numItems = marks?.size() ?? 0;
    }

    /// <summary>Keeps the marks above a card out of the bar that the last row of monsters stands under.</summary>
    public void lowerMarks(bool isUnderBar)
    {
        float way = (isUnderBar ? _barOverlap : 0) - model.nextMark.y;
        foreach (UIObject mark in (ReadOnlySpan<UIObject>)[model.nextMark, model.intentionBg, model.intentionLoader])
            mark.y += way;
    }

    /// <summary>What a monster is about to do; null hides it.</summary>
    public void showIntention(UnitOperateData? plan, int row)
    {
        bool isShown = plan is { operateType: > EnumUnitOperate.none };
        model.intentionBg.visible = model.intentionLoader.visible = isShown;
        if (isShown)
            model.intentionLoader.url = plan!.operateType == EnumUnitOperate.spellSkill ? GBattleSkillConfig.getG(plan.skillCfgId)!.skillIcon
                : plan.operateType == EnumUnitOperate.move && plan.moveToRowNum > row ? "ui://Common/intent-backward"
                : _intentions[plan.operateType];
    }
}
