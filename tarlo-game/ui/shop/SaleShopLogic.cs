using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A few wares that change with time, or at once for a video.</summary>
public partial class SaleShopLogic
{
    private long _remainRefreshTime, _shownSeconds = -1;

    /// <summary>The wares by cell; a cell whose ware is sold stays empty, so that no other slips under the finger.</summary>
    private readonly List<SaleItemData> _shelf = [];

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
        if (_remainRefreshTime < 1)
            _remainRefreshTime = ShopSystemUtils.getRemainSaleShopRefreshTime();
        _remainRefreshTime -= delay;
        if (_remainRefreshTime / 1000 == _shownSeconds)
            return;
        _shownSeconds = _remainRefreshTime / 1000;
        model.countDownLb.text = stringTools.setSecondToHourString(_remainRefreshTime / 1000) + " 后刷新";
    }

    /// <summary>New wares.</summary>
    private void refresh()
    {
        _shelf.Clear();
        _shelf.AddRange(GPlayer.data.shop.saleMap);
        showShelf();
    }

    private void showShelf()
    {
        _remainRefreshTime = ShopSystemUtils.getRemainSaleShopRefreshTime();
        int index = 0;
        foreach (UIObject cell in model.wareList.children)
        {
            // What was never there isn't sold out. Of wares sold before the game was opened only the least number is known.
            cell.visible = index < Math.Max(_shelf.Count, GConstant.waresMinNum);
            SaleItemData? ware = _shelf.ElementAtOrDefault(index++);
            ((ItemSaleRes)cell).logic.setInfo(ware != null && GPlayer.data.shop.saleMap.contains(ware.serialID) ? ware : null);
        }
    }

    private void refreshButton() => model.refreshBtn.visible = GameC.ad.haveTimes(GAdvertType.RefreshShop) > 0;

    [BindSysEvent]
    private void onRefreshShopSaleMap(EventRefreshShopSaleMapData evt) => refresh();

    [BindSysEvent]
    private void onBuySaleShopWare(EventBuySaleShopWareData evt) => showShelf();

    [BindSysEvent]
    private void onNewDay(EventNewdayData evt) => refreshButton();
}
