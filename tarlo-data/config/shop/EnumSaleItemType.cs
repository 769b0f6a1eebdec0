namespace TarloData;

/// <summary>Kinds of wares.</summary>
public static class EnumSaleItemType
{
    public const int item = 1;
    public const int res = 2;
}
