namespace TarloData;

/// <summary>What renews the sale shop.</summary>
public static class EnumRefreshShopSaleType
{
    public const int normal = 1;
    public const int ad = 2;
}
