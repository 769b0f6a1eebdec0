namespace TarloData;

/// <summary>A pack of diamonds.</summary>
[Table(148)]
public partial class GRechargeConfig : BaseConfig
{
    public int key;
    [Unread] public int diamond;
    public int rechargeDiamondNum;
    [AboveZero] public int adDiamondNum;
    /// <summary>Videos of the day after which it can be taken.</summary>
    [AboveZero] public int adCount;
    [Picture] public string iconUrl = "";
}
