/*
 * A reward amount that can also carry a whole stone or sprite object.
 */
namespace TarloData;

[JsonRecord]
public partial class RewardData : BaseResData
{
    public long rewardTime;
    /// <summary>One of <see cref="EnumRewardType"/>.</summary>
    public int rewardType;
    public StoneData? stoneData;
    public SpriteData? spriteData;
}
