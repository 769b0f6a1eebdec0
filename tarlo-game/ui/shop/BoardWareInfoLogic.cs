namespace TarloGame;

public partial class BoardWareInfoData
{
    public SaleItemData? saleItemData;
}

/// <summary>A ware and its price.</summary>
public partial class BoardWareInfoLogic
{
    public override void onShow()
    {
        base.onShow();
        if (showData.saleItemData is not { } ware)
            return;
        ShopWare sold = ShopWare.of(ware);
        int price = ShopSystemUtils.getPrice(ware);
        (model.resLoader.url, model.resNameLb.text, model.resTip.text) = (sold.icon, sold.name, sold.describe);
        (model.resCountLb.text, model.needDiamondCountLb.text) = (ware.saleCount.ToString(), "x" + price);
        var cost = new ResData(EnumResId.diamond, price, EnumResType.diamond);
        model.priceLb.text = Costs.describe(cost);
        Costs.mark(model.needDiamondCountLb, cost);
        Costs.mark(model.buyBtn, cost);
        if (GResQualityTypeConfig.getG(sold.quality) is { } quality)
            (model.bgLoader.url, model.qualityLb.text) = (quality.boardUrl, quality.describe);
        model.buyBtn.setClick(_ =>
        {
            if (UserSystemUtils.getDiamond() < price)
                TopTextInfoLogic.refuse("钻石不足！");
            else if (!GPlayer.data.shop.saleMap.contains(ware.serialID))
                // The shop has renewed while the board stood here.
                TopTextInfoLogic.refuse("杂货店刚刚换了货");
            else
                EventBuySaleShopWareData.create(ware.serialID).dispatch();
            dispose(-1);
        });
    }
}
