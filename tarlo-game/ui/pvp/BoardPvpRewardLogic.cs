namespace TarloGame;

/// <summary>Gifts for duels fought in the present period.</summary>
public partial class BoardPvpRewardLogic
{
    private const int _second = 1000;

    private int timerId;

    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(static _ => dispose(-1));
        timerId = TimeDriver.instance.setInterval(_ => showTime(), _second);
        refresh();
    }

    public override void onDispose()
    {
        base.onDispose();
        TimeDriver.instance.clearInterval(timerId);
    }

    private void showTime() =>
        model.leftTimeLb.text = stringTools.setSecondToShopTime((PvpSystemUtils.getPvpRewardEndTime() - UserSystemUtils.getCurServerTimeMillis()) / _second);

    private void refresh()
    {
        showTime();
        int[] gifts = PvpSystemUtils.getGiftIds();
        model.rewardList.itemRenderer = (index, cell) => ((ItemPvpReward)cell).logic.itemRender(GPlayer.data.pvp.pvpNum, gifts[index]);
        model.rewardList.numItems = gifts.Length;
    }

    [BindSysEvent]
    private void onReward(EventPvpRewardData evt) => refresh();

    [BindSysEvent]
    private void onNewDay(EventNewdayData evt) => refresh();
}

public partial class ItemPvpRewardLogic
{
    public void itemRender(int duels, int id)
    {
        GIslandGiftConfig row = GIslandGiftConfig.getG(id)!;
        int shown = Math.Min(row.count, duels);
        model.pvpNumLb.setVar("num", row.count.ToString()).setVar("pvpNum", shown.ToString()).flushVars();
        model.proImg.fillAmount = (float)shown / row.count;
        bool isTaken = PvpSystemUtils.isGiftTaken(id);
        model.stateController.selectedIndex = shown < row.count ? EnumPvpRewardState.noReceive : isTaken ? EnumPvpRewardState.yesReceive : EnumPvpRewardState.canReceive;
        model.giftLoader.url = "ui://Common/duel-gift-" + id + (isTaken ? "-open" : "-closed");
        SList<RewardData> rewards = PvpSystemUtils.getPvpRewardData(row.giftInfoArr);
        model.resList.itemRenderer = (index, cell) => ((ItemCommonRes)cell).logic.setInfo(rewards[index], EnumItemCommonResShowType.showReward);
        model.resList.numItems = rewards.size();
        model.rewardBtn.setClick(_ => onRewardBtn(id));
    }

    private static void onRewardBtn(int id) => EventPvpRewardData.create(id).dispatch();
}
