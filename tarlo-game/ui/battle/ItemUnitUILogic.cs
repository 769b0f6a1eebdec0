namespace TarloGame;

/// <summary>What lies on a unit's card.</summary>
public partial class ItemUnitUILogic
{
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
