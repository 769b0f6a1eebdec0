namespace TarloData;

[JsonRecord]
public partial class SDShopData : BaseSaveData
{
    /// <summary>The wares on offer, by serial id.</summary>
    public SMap<long, SaleItemData> saleMap = new();
    /// <summary>Start of the present offer; 0 before the first.</summary>
    public long saleItemRefreshTime;
    public SMap<long, RechargeItemData> rechargeMap = new();
    public long rechargeItemRefreshTime;
    /// <summary>There are wares that the player hasn't seen.</summary>
    public bool showSaleMapTip;
    /// <summary>Videos that count towards the diamond shop's gifts.</summary>
    public SafeInt totalAdCount;
    public uint saleMapSeed;
}
