namespace TarloData;

[JsonRecord]
public partial class SaleItemData : BaseResData
{
    public SafeInt saleID;
    public SafeInt saleCount;
    /// <summary>One of <see cref="EnumSaleItemType"/>.</summary>
    public SafeInt saleType;
    /// <summary>Diamonds for each piece.</summary>
    public float salePrice;
}
