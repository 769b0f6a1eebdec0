using Tarlo.Toolkit;

namespace TarloGame;

public partial class BoardGetRewardData
{
    public SList<RewardData>? resultList;
}

/// <summary>What the player has just received, equal resources as one.</summary>
public partial class BoardGetRewardLogic
{
    public override void onShow()
    {
        base.onShow();
        SList<RewardData> rewards = merge(showData.resultList ?? new SList<RewardData>());
        AdventureSystemUtilsNormalMode.sortAdventureRoomReward(rewards);
        model.rewardList.itemRenderer = (index, cell) => ((ItemCommonRes)cell).logic.setInfo(rewards[index], EnumItemCommonResShowType.showReward);
        model.rewardList.numItems = rewards.size();
    }

    private static SList<RewardData> merge(SList<RewardData> rewards)
    {
        var merged = new SList<RewardData>();
        var known = new Dictionary<int, RewardData>();
        foreach (RewardData reward in rewards)
        {
            bool isCounted = reward.rewardType is not (EnumRewardType.stone or EnumRewardType.sprite);
            if (isCounted && known.TryGetValue(reward.resID, out RewardData? first))
            {
                first.count += reward.count;
                continue;
            }
            if (isCounted)
                known.Add(reward.resID, reward);
            merged.add(reward);
        }
        return merged;
    }
}
