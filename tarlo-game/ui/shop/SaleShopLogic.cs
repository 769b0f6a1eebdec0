using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A few wares that change with time, or at once for a video.</summary>
public partial class SaleShopLogic
{
    private long _shownSeconds = -1;

    public override void onShow()
    {
        base.onShow();
        refresh();
        refreshButton();
        model.refreshBtn.setClick(_ => BoardNormalAdLogic.offer(GAdvertType.RefreshShop, () =>
        {
            EventRefreshShopSaleMapData.create(EnumRefreshShopSaleType.ad).dispatch();
            refreshButton();
        }));
    }

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        long seconds = ShopSystemUtils.getRemainSaleShopRefreshTime() / 1000;
        if (seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        model.countDownLb.text = stringTools.setSecondToHourString(_shownSeconds);
    }

    private void refresh()
    {
        SaleItemData[] wares = [.. GPlayer.data.shop.saleMap];
        model.restLb.visible = wares.Length == 0;
        model.clock.visible = !model.restLb.visible;
        int index = 0;
        foreach (UIObject cell in model.wareList.children)
            ((ItemSaleRes)cell).logic.setInfo(wares.ElementAtOrDefault(index++));
    }

    private void refreshButton()
    {
        model.refreshBtn.visible = GameC.ad.haveTimes(GAdvertType.RefreshShop) > 0;
        model.restLb.text = model.refreshBtn.visible ? "冒险升级或看视频后补货" : "冒险升级或明天看视频补货";
    }

    [BindSysEvent]
    private void onRefreshShopSaleMap(EventRefreshShopSaleMapData evt) => refresh();

    [BindSysEvent]
    private void onBuySaleShopWare(EventBuySaleShopWareData evt) => refresh();

    [BindSysEvent]
    private void onNewDay(EventNewdayData evt) => refreshButton();
}
