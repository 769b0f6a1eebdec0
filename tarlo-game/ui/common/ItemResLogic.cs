namespace TarloGame;

/// <summary>A small icon with a count.</summary>
public partial class ItemResLogic
{
    public void setInfo(RewardData reward)
    {
        var face = RewardFace.of(reward.rewardType, reward.resID);
        model.iconLoader.url = face.icon;
        TipsWordLogic.explain(model, () => face.name);
        model.numLb.text = "x" + reward.count;
    }
}
