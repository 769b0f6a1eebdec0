using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Diamonds for videos that were watched.</summary>
public partial class RechargeShopLogic
{
    private const long _minute = 60_000;

    private long _left, _shownMinute = -1;

    public override void onShow()
    {
        base.onShow();
        model.channelController.selectedIndex = ShopSystemUtils.getCurChannelType();
        refresh();
        refreshVideos();
    }

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        if (_left < 1)
            _left = ShopSystemUtils.getRemainRechargeItemRefreshTime();
        _left -= delay;
        if (_left / _minute == _shownMinute)
            return;
        _shownMinute = _left / _minute;
        model.countDownLb.text = stringTools.setSecondToShopTime(_left / 1000) + "后更新";
    }

    private void refresh()
    {
        _left = ShopSystemUtils.getRemainRechargeItemRefreshTime();
        SList<RechargeItemData> packs = ShopSystemUtils.getSortRechargeItemList();
        int index = 0;
        foreach (UIObject cell in model.rechargeList.children)
            if (index < packs.size())
                ((ItemRecharge)cell).logic.setInfo(packs[index++]);
    }

    private void refreshVideos() =>
        model.progressLb.text = "今日视频 " + Math.Min((int)GPlayer.data.user.adData.recordData.dayCount, GConstant.dayAdMaxCount) + "/" + GConstant.dayAdMaxCount;

    [BindSysEvent]
    private void onPacks(EventRefreshShopRechargeItemData evt) => refresh();

    [BindSysEvent]
    private void onBuy(EventBuyRechargeItemData evt) => refresh();

    [BindSysEvent]
    private void onVideo(EventAdPlayFinishData evt)
    {
        refreshVideos();
        refresh();
    }

    [BindSysEvent]
    private void onNewDay(EventNewdayData evt) => refreshVideos();
}
