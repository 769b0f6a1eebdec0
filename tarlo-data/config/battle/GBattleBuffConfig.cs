namespace TarloData;

/// <summary>A change of one attribute for some rounds.</summary>
[Table(111)]
public partial class GBattleBuffConfig : BaseConfig
{
    public int key;
    [RowOf<GAttributeConfig>] public int attributeKey;
    /// <summary>Above 0 a buff, below 0 a debuff.</summary>
    public float value;
    [Within(1)] public int round;
}
