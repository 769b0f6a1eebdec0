namespace TarloGame;

/// <summary>Asks whether the player can pay, and says what is missing. Missing gold may come from a video.</summary>
internal static class Costs
{
    private const uint _plain = 0x4A2C5EFF, _short = 0xB33226FF;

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

    /// <summary>What can't be paid is red before the tap.</summary>
    public static void mark(FGUITextField label, ResData cost) => label.color = ResUtils.isResDataEnough(cost) ? _plain : _short;

    public static void tellShort(int resId) => TopTextInfoLogic.refuse(GResConfig.getG(resId)?.name + "不足");
}
