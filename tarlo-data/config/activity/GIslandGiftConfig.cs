namespace TarloData;

/// <summary>A gift for duels fought.</summary>
[Table(170)]
public partial class GIslandGiftConfig : BaseConfig
{
    public int key;
    /// <summary>Duels of the period that it takes.</summary>
    [AboveZero] public int count;
    /// <summary>[resource, amount].</summary>
    [RowOf<GResConfig>] public int[][] giftInfoArr = [];
}
