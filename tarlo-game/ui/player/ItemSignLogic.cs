namespace TarloGame;

/// <summary>One day of the week of rewards.</summary>
public partial class ItemSignLogic
{
    private const int _lastDay = 7;

    public void setInfo(GActivitySignConfig day)
    {
        int next = SignUtils.getSignDays();
        bool isToday = day.day == next && !SignUtils.isTodaySign();
        model.stateController.selectedIndex = day.day < next ? EnumSignState.alreadySign : isToday ? EnumSignState.canSign : EnumSignState.noCanSign;
        model.dayLb.text = day.desc;
        model.rewardList.itemRenderer = (index, cell) =>
        {
            (int type, int id) = (day.reward[index][0], day.reward[index][1]);
            var view = (ItemSignReward)cell;
            view.type.selectedIndex = day.day == _lastDay ? 1 : 0;
            view.iconLoader.url = (type == EnumRewardType.item ? GItemConfig.getG(id)?.iconUrl : GResConfig.getG(id)?.iconUrl) ?? "";
            view.numLb.text = "x" + SignUtils.getSignRewardCount(type, id);
        };
        model.rewardList.numItems = day.reward.Length;
        if (isToday)
            model.tip.play();
        else
            model.tip.stop(false);
        model.setClick(_ =>
        {
            if (isToday)
                EventSignData.create().dispatch();
            else
                TopTextInfoLogic.show(day.day < next ? "签到奖励已领取" : "第" + day.day + "天签到领取");
        });
    }
}

/// <summary>What days in a row bring.</summary>
public partial class ItemSignExtraRewardLogic
{
    public void setInfo(GActivitySignConfig day)
    {
        (int type, int id) = (day.continueReward![0], day.continueReward[1]);
        bool isReached = SignUtils.getContinuousDays() >= day.day, isTaken = SignUtils.isExtraRewardReceive(day.day);
        model.iconLoader.url = GResConfig.getG(id)?.iconUrl ?? "";
        (model.dayLb.text, model.numLb.text) = (day.desc, "x" + SignUtils.getSignRewardCount(type, id));
        model.stateController.selectedIndex = !isReached ? EnumSignState.noCanSign : isTaken ? EnumSignState.alreadySign : EnumSignState.canSign;
        if (isReached && !isTaken)
            model.tip.play();
        else
            model.tip.stop(false);
        model.setClick(_ =>
        {
            if (isTaken)
                TopTextInfoLogic.show("连续签到奖励已领取");
            else if (!isReached)
                TopTextInfoLogic.show("连续签到" + day.day + "天可领取");
            else
            {
                var evt = EventSignData.create();
                (evt.isExtra, evt.days) = (true, day.day);
                evt.dispatch();
            }
        });
    }
}
