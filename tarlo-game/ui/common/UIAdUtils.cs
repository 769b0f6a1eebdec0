namespace TarloGame;

/// <summary>Offers a video where something is short.</summary>
public static class UIAdUtils
{
    /// <summary>True when gold was short and the offer is open now.</summary>
    public static bool getMoreGoldTip(SList<ResData> costs)
    {
        foreach (ResData cost in costs)
            if (cost.resID == EnumResId.gold && !ResUtils.isResDataEnough(cost))
            {
                if (GameC.ad.haveTimes(GAdvertType.MoreGold) < 1)
                    return false;
                offer(GAdvertType.MoreGold, "金币不足");
                return true;
            }
        return false;
    }

    /// <summary>Offers a video for energy, or says that it is short.</summary>
    public static void askForEnergy()
    {
        if (GameC.ad.haveTimes(GAdvertType.MorePower) > 0)
            getMoreEnergyTip();
        else
            TopTextInfoLogic.refuse("体力不足");
    }

    public static void getMoreEnergyTip() => offer(GAdvertType.MorePower, "体力不足");

    /// <summary>The offers of gold and energy grant them themselves.</summary>
    public static void offer(int adType, string title = "") => BoardRewardAdLogic.show(new BoardRewardAdData
    {
        adType = adType, title = title, playOverFunc = result =>
    {
        if (!result.isOk)
            return;
        if (adType == GAdvertType.MoreGold)
            EventGetMoreGoldByAdData.create().dispatch();
        else
            EventGetMoreEnergyByAdData.create().dispatch();
        BoardRewardAdLogic.dispose(-1);
    }
    }, null);
}
