using System.Globalization;

namespace TarloSystem;

/// <summary>Rewards that the online service names: of mails and gift codes. What this game doesn't know is left out, the rest counts.</summary>
public static class ForeignRewards
{
    /// <param name="rewardType">One of <see cref="EnumRewardType"/>.</param>
    public static void add(SList<RewardData> rewards, string? configId, int count, int rewardType)
    {
        if (count < 1 || !int.TryParse(configId, NumberStyles.None, CultureInfo.InvariantCulture, out int id) || !isKnown(id, rewardType))
        {
            Ctrl.warnLog($"[ForeignRewards.add] 无法识别的奖励 type:{rewardType} id:{configId} count:{count}");
            return;
        }
        if (rewardType != EnumRewardType.stone)
            rewards.add(new RewardData { resID = id, count = count, rewardType = rewardType });
        else
            for (int i = 0; i < Math.Min(count, RewardGranting.mostPieces); i++)
                rewards.add(BagSystemUtils.createStoneReward(id));
    }

    private static bool isKnown(int id, int rewardType) => rewardType switch
    {
        EnumRewardType.res => GResConfig.getG(id) != null,
        EnumRewardType.item => GItemConfig.getG(id) != null,
        EnumRewardType.stone => GStoneConfig.getG(id) != null,
        _ => false,
    };
}
