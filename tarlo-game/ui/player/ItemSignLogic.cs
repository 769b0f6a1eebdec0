using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>One day of the week of rewards.</summary>
public partial class ItemSignLogic
{
    private const int _lastDay = 7;

    private int days;

    public override void onShow()
    {
        base.onShow();
        TipsWordLogic.explainHeld(model, () => describe(GActivitySignConfig.getG(days)!.reward), onSign);
    }

    public void itemRender(int day)
    {
        days = day;
        GActivitySignConfig row = GActivitySignConfig.getG(day)!;
        int next = SignUtils.getSignDays(), state = day < next ? EnumSignState.alreadySign : day == next && !SignUtils.isTodaySign() ? EnumSignState.canSign : EnumSignState.noCanSign;
        model.stateController.selectedIndex = state;
        model.dayLb.text = row.desc;
        model.rewardList.itemRenderer = (index, cell) =>
        {
            (int type, int id) = (row.reward[index][0], row.reward[index][1]);
            var view = (ItemSignReward)cell;
            view.type.selectedIndex = day == _lastDay ? 1 : 0;
            view.iconLoader.url = RewardFace.of(type, id).icon;
            view.numLb.text = "x" + SignUtils.getSignRewardCount(type, id);
        };
        model.rewardList.numItems = row.reward.Length;
        if (state == EnumSignState.canSign)
            model.tip.play();
        else
            model.tip.stop(false);
    }

    /// <summary>What a day brings, for a finger that rests on it.</summary>
    internal static string describe(params int[][] rewards) =>
        string.Join('、', rewards.Select(static reward => RewardFace.of(reward[0], reward[1]).count(SignUtils.getSignRewardCount(reward[0], reward[1]))));

    private void onSign(EventContext context)
    {
        if (model.stateController.selectedIndex == EnumSignState.alreadySign)
            TopTextInfoLogic.refuse("签到奖励已领取");
        else if (model.stateController.selectedIndex == EnumSignState.noCanSign)
            TopTextInfoLogic.refuse("第$1天签到领取", days.ToString());
        else
            EventSignData.create().dispatch();
    }
}

/// <summary>What days in a row bring.</summary>
public partial class ItemSignExtraRewardLogic
{
    private int extraDay;

    public override void onShow()
    {
        base.onShow();
        TipsWordLogic.explainHeld(model, () => ItemSignLogic.describe(GActivitySignConfig.getG(extraDay)!.continueReward), _ => take());
    }

    public void itemRender(GActivitySignConfig row)
    {
        extraDay = row.day;
        (int type, int id) = (row.continueReward![0], row.continueReward[1]);
        model.iconLoader.url = RewardFace.of(type, id).icon;
        (model.dayLb.text, model.numLb.text) = (row.desc, "x" + SignUtils.getSignRewardCount(type, id));
        model.stateController.selectedIndex = !isReached ? EnumSignState.noCanSign : isTaken ? EnumSignState.alreadySign : EnumSignState.canSign;
        if (isReached && !isTaken)
            model.tip.play();
        else
            model.tip.stop(false);
    }

    private bool isReached => SignUtils.getContinuousDays() >= extraDay;

    private bool isTaken => SignUtils.isExtraRewardReceive(extraDay);

    private void take()
    {
        if (isTaken)
            TopTextInfoLogic.refuse("连续签到奖励已领取");
        else if (!isReached)
            TopTextInfoLogic.refuse("连续签到$1天可领取", extraDay.ToString());
        else
        {
            var evt = EventSignData.create();
            (evt.isExtra, evt.days) = (true, extraDay);
            evt.dispatch();
        }
    }
}
