namespace TarloData;

/// <summary>A blessing that is offered between rooms.</summary>
[Table(105), Saved(nameof(name))]
public partial class GAdventureBlessingConfig : BaseConfig
{
    public int key;
    [Text] public string name = "";
    /// <summary><see cref="EnumBlessingEffectType"/>.</summary>
    [Within(1, 2)] public int effectType;
    [RowOf<GAttributeConfig>] public int attributeId;
    /// <summary>A share.</summary>
    [AboveZero] public float attributeValue;
    [Weight] public int weight;
    /// <summary>Weight when the offer was renewed by a video.</summary>
    [Weight] public int refreshWeight;
    [Sound] public string effectUrl = "";
    [Picture] public string icon = "";
}
