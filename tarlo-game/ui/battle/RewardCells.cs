using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Lists of what was won.</summary>
internal static class RewardCells
{
    public static void show(ListView list, SList<RewardData> rewards)
    {
        list.itemRenderer = (index, cell) =>
        {
            RewardData reward = rewards[index];
            var view = (Component)cell;
            view.getChild("icon")!.icon = reward.rewardType == EnumRewardType.stone ? GStoneConfig.getG(reward.resID)!.commonIcon : GResConfig.getG(reward.resID)!.iconUrl;
            view.getChild("title")!.text = reward.count > 1 ? reward.count.ToString() : "";
        };
        list.numItems = rewards.size();
    }

    /// <summary>All that the run has gathered so far.</summary>
    public static void showBag(ListView list)
    {
        SList<RewardData> bag = AdventureSystemUtils.getAdventureBagList();
        AdventureSystemUtilsNormalMode.sortAdventureRoomReward(bag);
        show(list, bag);
    }
}
