namespace TarloGame;

/// <summary>A pack of diamonds: it becomes free after enough videos, or overseas is taken at a tap, the first time twice.</summary>
public partial class ItemRechargeLogic
{
    private RechargeItemData? _rechargeItemData;

    private static bool isOverseas => ShopSystemUtils.getCurChannelType() == EnumChannelType.overseas;

    private static int watched => (int)GPlayer.data.shop.totalAdCount;

    private bool canClaim => !isOverseas && _rechargeItemData is { isGet: false } pack && watched >= GRechargeConfig.getG(pack.keyId)!.adCount;

    public override void onShow()
    {
        base.onShow();
        model.channelController.selectedIndex = ShopSystemUtils.getCurChannelType();
        model.redPoint.logic.initConfigData(GRedPointType.ShopDiamondReward);
        model.redPoint.logic.addRefreshConditionFunc(() => canClaim ? 1 : 0);
        model.setClick(_ => claim());
    }

    public void setInfo(RechargeItemData pack)
    {
        _rechargeItemData = pack;
        GRechargeConfig config = GRechargeConfig.getG(pack.keyId)!;
        model.iconLoader.url = config.iconUrl;
        model.firstBuyGroup.visible = isOverseas && pack.isDouble;
        model.countLb.text = (isOverseas ? config.rechargeDiamondNum : config.adDiamondNum).ToString();
        model.doubleCountLb.text = "首次双倍 +" + config.rechargeDiamondNum;
        model.progressIcon.fillAmount = pack.isGet ? 0 : (float)watched / config.adCount;
        // An empty bar would look like one that hasn't begun.
        model.track.visible = !isOverseas && !pack.isGet;
        model.greyed = !isOverseas && pack.isGet;
        model.desLb.text = pack.isGet ? "已领取" : canClaim ? "领取" : watched + "/" + config.adCount;
        model.redPoint.logic.refreshRed();
    }

    private void claim()
    {
        if (_rechargeItemData is not { } pack)
            return;
        if (isOverseas)
            EventBuyRechargeItemData.create(pack.serialID).dispatch();
        else if (pack.isGet)
            TopTextInfoLogic.refuse("已经领取奖励了！");
        else if (canClaim)
            EventBuyRechargeItemData.create(pack.serialID).dispatch();
        else
            TopTextInfoLogic.refuse("需要累计观看" + GRechargeConfig.getG(pack.keyId)!.adCount + "个视频广告");
    }
}
