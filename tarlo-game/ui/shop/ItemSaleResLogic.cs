namespace TarloGame;

/// <summary>A ware of the shop.</summary>
public partial class ItemSaleResLogic
{
    private const int _res = 1, _item = 2;

    private ResData? _price;

    /// <summary>Null leaves the place empty.</summary>
    public void setInfo(SaleItemData? ware)
    {
        model.setClick(ware == null ? null : _ => BoardWareInfoLogic.show(new BoardWareInfoData { saleItemData = ware }, null));
        if (ware == null)
        {
            _price = null;
            model.itemController.selectedIndex = 0;
            return;
        }
        ShopWare sold = ShopWare.of(ware);
        model.itemController.selectedIndex = sold.isItem ? _item : _res;
        model.iconLoader.url = sold.icon;
        model.qualityLoader.url = GResQualityTypeConfig.getG(sold.quality)?.boardUrl ?? "";
        model.numLb.text = ware.saleCount.ToString();
        _price = new ResData(EnumResId.diamond, ShopSystemUtils.getPrice(ware), EnumResType.diamond);
        model.priceLb.text = _price.count.ToString();
        markPrice();
    }

    private void markPrice()
    {
        if (_price != null)
            Costs.mark(model.priceLb, _price);
    }

    [BindSysEvent]
    private void onCurrencyUpdate(EventUpdateCurrencyData evt) => markPrice();
}
