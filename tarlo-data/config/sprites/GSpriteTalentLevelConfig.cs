namespace TarloData;

/// <summary>A talent at one of its levels.</summary>
[Table(130), Saved(nameof(talentKey))]
public partial class GSpriteTalentLevelConfig : BaseConfig
{
    /// <summary>talent × 10 + level.</summary>
    public int key;
    [RowOf<GSpriteTalentConfig>] public int talentKey;
    [Unread] public int level;
    [Unread] public int effectType;
    /// <summary>[attribute, amount], or [ability] for talents of type 2.</summary>
    public float[] paramArr = [];
    [Text] public string describe = "";
}
