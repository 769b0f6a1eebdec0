namespace TarloGame;

public partial class BoardGetRewardData
{
    public SList<RewardData>? resultList;
}

/// <summary>What the player has just received, equal resources as one.</summary>
public partial class BoardGetRewardLogic
{
    /// <summary>Room above and below a few rewards.</summary>
    private const int _air = 40;

    public override void onShow()
    {
        base.onShow();
        GameC.fgui.playCommonSound("ui_reward", 1);
        SList<RewardData> rewards = merge(showData.resultList ?? new SList<RewardData>());
        AdventureSystemUtilsNormalMode.sortAdventureRoomReward(rewards);
        model.rewardList.itemRenderer = (index, cell) => ((ItemCommonRes)cell).logic.setInfo(rewards[index], EnumItemCommonResShowType.showReward);
        model.rewardList.numItems = rewards.size();
        float most = model.rewardList.height;
        model.rewardList.resizeToFit();
        float fitting = Math.Min(most, model.rewardList.height + _air);
        model.rewardList.height = most;
        model.height -= most - fitting;
    }

    /// <summary>Adds up in copies: the records belong to whoever gave them.</summary>
    private static SList<RewardData> merge(SList<RewardData> rewards)
    {
        var merged = new SList<RewardData>();
        var known = new Dictionary<(int type, int id), RewardData>();
        foreach (RewardData? reward in rewards)
        {
            if (reward == null || reward.rewardType == 0)
                continue;
            bool isCounted = reward.rewardType is not (EnumRewardType.stone or EnumRewardType.sprite);
            if (isCounted && known.TryGetValue((reward.rewardType, reward.resID), out RewardData? first))
            {
                first.count.grow(reward.count);
                continue;
            }
            var copy = new RewardData
            {
                rewardType = reward.rewardType, resType = reward.resType, resID = reward.resID, count = reward.count,
                stoneData = reward.stoneData, spriteData = reward.spriteData,
            };
            if (isCounted)
                known.Add((reward.rewardType, reward.resID), copy);
            merged.add(copy);
        }
        return merged;
    }
}
