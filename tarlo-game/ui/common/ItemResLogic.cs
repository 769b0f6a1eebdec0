namespace TarloGame;

/// <summary>A small icon with a count.</summary>
public partial class ItemResLogic
{
    public void setInfo(RewardData reward)
    {
        if (reward.rewardType == EnumRewardType.item)
            model.iconLoader.url = GItemConfig.getG(reward.resID)!.iconUrl;
        else if (reward.rewardType == EnumRewardType.res)
            model.iconLoader.url = GResConfig.getG(reward.resID)!.iconUrl;
        model.numLb.text = "x" + reward.count;
    }
}
