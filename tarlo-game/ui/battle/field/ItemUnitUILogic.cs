using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>What lies on a unit's card.</summary>
public partial class ItemUnitUILogic
{
    private const float _barOverlap = 30;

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

    /// <summary>Keeps the marks above a card out of the bar that the last row of monsters stands under.</summary>
    public void lowerMarks(bool isUnderBar)
    {
        float way = (isUnderBar ? _barOverlap : 0) - model.nextMark.y;
        foreach (UIObject mark in (ReadOnlySpan<UIObject>)[model.nextMark, model.intentionBg, model.intentionBtn])
            mark.y += way;
    }
}
