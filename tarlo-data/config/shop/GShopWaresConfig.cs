namespace TarloData;

/// <summary>A ware of the sale shop.</summary>
[Table(144)]
public partial class GShopWaresConfig : BaseConfig
{
    public int key;
    /// <summary><see cref="EnumSaleItemType"/>.</summary>
    [Within(1, 2)] public int type;
    /// <summary>The item's or resource's id.</summary>
    [AboveZero] public int param;
    /// <summary>The weights of the wares of one shop level add up to an odd number.</summary>
    [Weight] public int weight;
    /// <summary>[shop level, least, most, price of one in diamonds].</summary>
    public float[][] levelInfoArr = [];
}
