namespace TarloGame;

/// <summary>A reward for each day, and more for days in a row.</summary>
public partial class BoardSignLogic
{
    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose(-1));
        refresh();
    }

    private void refresh()
    {
        var days = new List<GActivitySignConfig>();
        foreach (int day in GActivitySignConfig.getGDic().getSortedKeyList())
            days.Add(GActivitySignConfig.getG(day)!);
        // Days with several rewards look richer; each cell keeps the look it was made with.
        while (model.signList.numItems < days.Count)
            model.signList.addItemFromPool(ItemSign.URL(days[model.signList.numItems].reward.Length < 2 ? "none" : "style1"));
        model.signList.itemRenderer = (index, cell) => ((ItemSign)cell).logic.setInfo(days[index]);
        model.signList.numItems = days.Count;
        List<GActivitySignConfig> extra = days.FindAll(day => day.continueReward?.Length > 1);
        model.extraRewardList.itemRenderer = (index, cell) => ((ItemSignExtraReward)cell).logic.setInfo(extra[index]);
        model.extraRewardList.numItems = extra.Count;
        model.progress.value = SignUtils.getContinuousDays();
    }

    [BindSysEvent]
    private void onSign(EventSignData evt) => refresh();

    [BindSysEvent]
    private void onNewDay(EventNewdayData evt) => refresh();
}
