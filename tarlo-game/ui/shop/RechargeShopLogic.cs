using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Diamonds for videos that were watched.</summary>
public partial class RechargeShopLogic
{
    private const long _second = 1000;

    private long _shownSeconds = -1;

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
        if (ShopSystemUtils.getCurChannelType() == EnumChannelType.overseas)
            return;
        model.restLb.visible = GPlayer.data.shop.saleMap.isEmpty();
        model.clock.visible = !model.restLb.visible;
        long seconds = ShopSystemUtils.getRemainRechargeItemRefreshTime() / _second;
        if (seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        model.countDownLb.text = stringTools.setSecondToShopTime(_shownSeconds);
    }

    private void refresh()
    {
        SList<RechargeItemData> packs = ShopSystemUtils.getSortRechargeItemList();
        int index = 0;
        foreach (UIObject cell in model.rechargeList.children)
            if (index < packs.size())
                ((ItemRecharge)cell).logic.setInfo(packs[index++]);
    }

    private void refreshVideos() =>
        model.progressLb.text = Math.Min((int)GPlayer.data.user.adData.recordData.dayCount, GConstant.dayAdMaxCount) + "/" + GConstant.dayAdMaxCount;

    [BindSysEvent]
    private void onRefreshShopRechargeItem(EventRefreshShopRechargeItemData evt) => refresh();

    [BindSysEvent]
    private void onBuyRechargeItem(EventBuyRechargeItemData evt) => refresh();

    [BindSysEvent]
    private void onAdPlayFinish(EventAdPlayFinishData evt)
    {
        refreshVideos();
        refresh();
    }

    [BindSysEvent]
    private void onNewDay(EventNewdayData evt) => refreshVideos();
}
