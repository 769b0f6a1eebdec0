/*
 * Carries a purchase's ware name, count and diamonds for analytics.
 */
namespace TarloData;

/// <summary>A ware was bought.</summary>
[BIData(EnumBI.saleShopBuy)]
public partial class BISaleShopBuyData
{
    public string saleName = "";
    public int saleCount;
    public int diamondCount;
}
