using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>
/// Prices look the same everywhere: what is short is red, and the button that can't be paid is grey; a tap on it says what is missing.
/// Missing gold may come from a video.
/// </summary>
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

    public static void mark(FGUITextField label, ResData cost) => label.color = ResUtils.isResDataEnough(cost) ? _plain : _short;

    public static void mark(UIObject payButton, params IEnumerable<ResData> costs) => payButton.greyed = !costs.All(ResUtils.isPayable);

    /// <summary>For the words beside a price or about it.</summary>
    public static string describe(ResData cost) => "需要" + cost.count + "，拥有" + ResUtils.getCount(cost.resID);

    public static void tellShort(int resId) => TopTextInfoLogic.refuse(GResConfig.getG(resId)?.name + "不足");
}
