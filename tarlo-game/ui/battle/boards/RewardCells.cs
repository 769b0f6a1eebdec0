using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Lists of what was won.</summary>
internal static class RewardCells
{
    private static readonly string[] _stoneGrounds = ["ui://Common/cell-frame-d", "ui://Common/cell-frame-c", "ui://Common/cell-frame-b", "ui://Common/cell-frame-a"];

    public static void show(ListView list, SList<RewardData> rewards)
    {
        list.itemRenderer = (index, cell) =>
        {
            RewardData reward = rewards[index];
            var view = (Component)cell;
            bool isStone = reward.rewardType == EnumRewardType.stone;
            view.getChild("ground")!.icon = isStone ? _stoneGrounds[(int)(reward.stoneData?.quality ?? 1) - 1] : GResQualityTypeConfig.getG(GResConfig.getG(reward.resID)!.qualityType)!.boardUrl;
            view.getChild("icon")!.icon = isStone ? GStoneConfig.getG(reward.resID)!.commonIcon : GResConfig.getG(reward.resID)!.iconUrl;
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
