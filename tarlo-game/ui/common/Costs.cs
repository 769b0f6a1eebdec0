namespace TarloGame;

/// <summary>Asks whether the player can pay, and says what is missing. Missing gold may come from a video.</summary>
internal static class Costs
{
    public static bool canPay(SList<ResData> cost)
    {
        if (UIAdUtils.getMoreGoldTip(cost))
            return false;
        foreach (ResData part in cost)
            if (!ResUtils.isResDataEnough(part))
            {
                tellShort(part.resID);
                return false;
            }
        return true;
    }

    public static void tellShort(int resId) => TopTextInfoLogic.show(GResConfig.getG(resId)?.name + "不足");
}
