namespace TarloSystem;

/// <summary>Amounts of resources, whether they lie in the bag or with the user.</summary>
public static class ResUtils
{
    private static SortMap<int, ResData> resDict => GPlayer.data.bag.resDict;

    /// <summary>The bag's own record, or a fresh one with the user's amount.</summary>
    public static ResData getResDataById(int resId) =>
        resDict.get(resId) ?? new ResData(resId, UserSystemUtils.getCurrencyById(resId), EnumResType.none);

    public static int getCount(int resId) => resDict.get(resId)?.count ?? UserSystemUtils.getCurrencyById(resId);

    public static bool isResDataEnough(ResData need) => isResDataEnough(need.resID, need.count);

    public static bool isResDataEnough(int resId, int count) => getCount(resId) >= count;

    public static bool isEnough(SList<ResData> needs)
    {
        foreach (ResData need in needs)
            if (!isResDataEnough(need))
                return false;
        return true;
    }

    /// <summary>Whether the player can pay. Missing gold and energy may still come from a video.</summary>
    public static bool isPayable(ResData cost) => isResDataEnough(cost) || cost.resID switch
    {
        EnumResId.gold => GameC.ad.haveTimes(GAdvertType.MoreGold) > 0,
        EnumResId.energy => GameC.ad.haveTimes(GAdvertType.MorePower) > 0,
        _ => false,
    };

    /// <summary>Adds to the bag, without a word to the screens.</summary>
    public static void onAddRes(ResData res)
    {
        if (resDict.get(res.resID) is not { } held)
            resDict.add(res.resID, held = new ResData(res.resID, 0, res.resType));
        held.count.grow(res.count);
    }

    /// <summary>Spends one record. A currency's record carries the negative amount afterwards.</summary>
    public static bool onUseRes(ResData res)
    {
        if (resDict.get(res.resID) is { } held)
        {
            if (held.count < res.count)
            {
                Ctrl.log("[ResUtils.onUseRes] 使用材料失败！背包s中材料数量不足" + res.resID);
                return false;
            }
            held.count -= res.count;
            if (held.count == 0)
                resDict.remove(res.resID);
            EventResUpdateData.create().dispatch();
            return true;
        }
        if (UserSystemUtils.getCurrencyById(res.resID) < res.count)
        {
            Ctrl.errorLog("[ResUtils.onUseRes] 使用材料失败！货币数量不足" + res.resID);
            return false;
        }
        res.count = -res.count;
        EventUpdateCurrencyData.create(res).dispatch();
        return true;
    }

    public static bool isFreeAdScroolEnough() => getCount(EnumResId.freeAdScroll) > 0;

    /// <summary>Adds a part of a price, unless it is free.</summary>
    internal static void addCost(this SList<ResData> costs, int resId, int count, int resType = EnumResType.none)
    {
        if (count > 0)
            costs.add(new ResData(resId, count, resType));
    }
}
