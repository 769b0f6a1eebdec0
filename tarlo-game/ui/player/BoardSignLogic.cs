namespace TarloGame;

/// <summary>A reward for each day, and more for days in a row.</summary>
public partial class BoardSignLogic
{
    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose(-1));
        refreshUI();
    }

    private void refreshUI()
    {
        int[] days = [.. GActivitySignConfig.getGDic().getSortedKeyList()];
        refreshSignReward(days);
        refreshExtraReward(days);
    }

    private void refreshSignReward(int[] days)
    {
        // Days with several rewards look richer; each cell keeps the look it was made with.
        while (model.signList.numItems < days.Length)
            model.signList.addItemFromPool(ItemSign.URL(GActivitySignConfig.getG(days[model.signList.numItems])!.reward.Length < 2 ? "none" : "style1"));
        model.signList.itemRenderer = (index, cell) => ((ItemSign)cell).logic.itemRender(days[index]);
        model.signList.numItems = days.Length;
    }

    private void refreshExtraReward(int[] days)
    {
        GActivitySignConfig[] rows = [.. days.Select(day => GActivitySignConfig.getG(day)!).Where(row => row.continueReward?.Length > 1)];
        model.extraRewardList.itemRenderer = (index, cell) => ((ItemSignExtraReward)cell).logic.itemRender(rows[index]);
        model.extraRewardList.numItems = rows.Length;
        model.progress.value = SignUtils.getContinuousDays();
        model.extraLb.setVar("days", SignUtils.getContinuousDays().ToString()).flushVars();
    }

    [BindSysEvent]
    private void onSign(EventSignData evt) => refreshUI();

    [BindSysEvent]
    private void onNewDay(EventNewdayData evt) => refreshUI();
}
