namespace TarloGame;

/// <summary>Asks whether the player can pay, and says what is missing.</summary>
internal static class Costs
{
    public static bool canPay(SList<ResData> cost)
    {
        foreach (ResData part in cost)
        {
            if (ResUtils.isResDataEnough(part))
                continue;
            if (part.resID == EnumResId.gold && GameC.ad.haveTimes(GAdvertType.MoreGold) > 0)
                BoardMessageBoxLogic.show("金币不足。看一段视频，获得更多金币？", "", "", "",
                    () => BoardNormalAdLogic.offer(GAdvertType.MoreGold, () => EventGetMoreGoldByAdData.create().dispatch()), () => { });
            else
                TopTextInfoLogic.show(GResConfig.getG(part.resID)!.name + "不足");
            return false;
        }
        return true;
    }
}
