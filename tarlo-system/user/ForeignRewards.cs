using System.Globalization;

namespace TarloSystem;

/// <summary>Rewards that the online service names: of mails and gift codes. A later game may know what this one doesn't.</summary>
public static class ForeignRewards
{
    /// <param name="rewardType">One of <see cref="EnumRewardType"/>.</param>
    /// <returns>False for what this game doesn't know.</returns>
    public static bool add(SList<RewardData> rewards, string? configId, int count, int rewardType)
    {
        if (!int.TryParse(configId, NumberStyles.None, CultureInfo.InvariantCulture, out int id) || !isKnown(id, rewardType))
        {
            Ctrl.warnLog($"[ForeignRewards.add] 无法识别的奖励 type:{rewardType} id:{configId} count:{count}");
            return false;
        }
        if (rewardType == EnumRewardType.stone)
            for (int i = 0; i < Math.Min(count, RewardGranting.mostPieces); i++)
                rewards.add(BagSystemUtils.createStoneReward(id));
        else if (count > 0)
            rewards.add(new RewardData { resID = id, count = count, rewardType = rewardType });
        return true;
    }

    private static bool isKnown(int id, int rewardType) => rewardType switch
    {
        EnumRewardType.res => GResConfig.getG(id) != null,
        EnumRewardType.item => GItemConfig.getG(id) != null,
        EnumRewardType.stone => GStoneConfig.getG(id) != null,
        _ => false,
    };
}
