namespace TarloGame;

/// <summary>What a ware of the shop is: an item or a resource.</summary>
internal readonly record struct ShopWare(string icon, string name, string describe, int quality, bool isItem)
{
    public static ShopWare of(SaleItemData ware)
    {
        int id = GShopWaresConfig.getG(ware.saleID)!.param;
        if (ware.saleType == EnumSaleItemType.item)
        {
            GItemConfig item = GItemConfig.getG(id)!;
            return new ShopWare(item.iconUrl, item.name, item.describe, item.qualityType, true);
        }
        GResConfig resource = GResConfig.getG(id)!;
        return new ShopWare(resource.iconUrl, resource.name, resource.describe, resource.qualityType, false);
    }
}
