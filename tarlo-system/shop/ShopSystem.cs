namespace TarloSystem;

/// <summary>The general store, the diamond shop, and what videos earn.</summary>
public partial class ShopSystem : BaseSystem<SDShopData>
{
    private int _curChannelType;

    public override void onRegist()
    {
        base.onRegist();
        ShopSystemUtils.initSaleMapSeed();
    }

    public override void onInitSystem()
    {
        base.onInitSystem();
        _curChannelType = ShopSystemUtils.getCurChannelType();
    }

    public override void onStartUpdate()
    {
        base.onStartUpdate();
        GameC.ad.addPlayOverEvent(onAdPlayOver);
    }

    /// <summary>Or a game begun anew would be paid twice for each video.</summary>
    public override void onDispose()
    {
        base.onDispose();
        GameC.ad.removePlayOverEvent(onAdPlayOver);
    }

    public override void onUpdate(int delay) => countDown();

    /// <summary>Both shops rest while everything is sold out: a video or a new level fills the shelf.</summary>
    private void countDown()
    {
        if (saveData.saleMap.isEmpty())
            return;
        if (ShopSystemUtils.getRemainSaleShopRefreshTime() < 1)
            EventRefreshShopSaleMapData.create(EnumRefreshShopSaleType.normal).dispatch();
        renewPacks();
    }

    [BindSysEvent]
    private void onAdventureLevelChange(EventAdventureLevelChangeData evt)
    {
        if (!UserSystemUtils.getFucLockState(GLockType.Shop))
            return;
        if (saveData.saleMap.isEmpty())
            EventRefreshShopSaleMapData.create(EnumRefreshShopSaleType.normal).dispatch();
        if (saveData.rechargeMap.isEmpty())
            refreshRechargeData(true);
    }

    // ---- general store ----

    [BindSysEvent]
    private void onRefreshShopSaleMap(EventRefreshShopSaleMapData evt) => ShopSystemUtils.refreshSaleMap(evt.type);

    [BindSysEvent]
    private void refreshShopSaleRedPointTip(EventRefreshShopSaleRedPointTipData evt) => saveData.showSaleMapTip = false;

    [BindSysEvent]
    private void onBuySaleShopWare(EventBuySaleShopWareData evt)
    {
        if (ShopSystemUtils.getSaleItemData(evt.saleWareId) is not { } ware || createReward(ware) is not var (reward, name))
            return;
        // Who can't be put up isn't paid for.
        if (reward.rewardType == EnumRewardType.item && GItemConfig.getG(reward.resID) is { type: EnumItemType.randomElementSprite } && !SpriteSystemUtils.checkSpriteSpaceEnough(reward.count))
            return;
        int price = ShopSystemUtils.getPrice(ware);
        if (!ResUtils.isResDataEnough(EnumResId.diamond, price))
        {
            Ctrl.errorLog("[ShopSystem.onBuySaleShopWare] 钻石不足：" + price);
            return;
        }
        if (!UserSystemUtils.sendReward(reward, EnumSendRewardType.shop))
            return;
        EventUseResData.create(new ResData(EnumResId.diamond, price, EnumResType.diamond)).dispatch();
        ShopSystemUtils.delSaleItemData(evt.saleWareId);
        AchievementSystemUtils.updateAchievement(GAchievementType.ShopBuy, [1]);
        BISaleShopBuyData.create(name, ware.saleCount, price).sendAndDispose();
    }

    private static (RewardData, string name)? createReward(SaleItemData ware)
    {
        if (GShopWaresConfig.getG(ware.saleID) is not { } row)
            return null;
        if (ware.saleType == EnumSaleItemType.item && GItemConfig.getG(row.param) is { } item)
            return (UserSystemUtils.createReward(EnumRewardType.item, item.key, ware.saleCount), item.name);
        if (ware.saleType == EnumSaleItemType.res && GResConfig.getG(row.param) is { } res)
            return (UserSystemUtils.createRes(res.key, ware.saleCount), res.name);
        Ctrl.errorLog("[ShopSystem.onBuySaleShopWare] 未找到商品：" + ware.saleID);
        return null;
    }

    // ---- diamond shop: gifts for videos watched; overseas, packs whose first one is doubled ----

    private bool isOverseas => _curChannelType == EnumChannelType.overseas;

    private void renewPacks()
    {
        if (!isOverseas && ShopSystemUtils.getRemainRechargeItemRefreshTime() < 1)
            refreshRechargeData(false);
    }

    private void refreshRechargeData(bool isFirst)
    {
        saveData.rechargeMap.clear();
        saveData.rechargeItemRefreshTime = CommonUtils.getDayStartTime(UserSystemUtils.getCurServerTimeMillis());
        if (!isFirst)
            saveData.totalAdCount = 0;
        GRechargeConfig.getGDic().forEachValue(row =>
        {
            var item = new RechargeItemData { keyId = row.key, isDouble = isOverseas };
            saveData.rechargeMap.put(item.serialID, item);
        });
        EventRefreshShopRechargeItemData.create().dispatch();
    }

    [BindSysEvent]
    private void onBuyRechargeItem(EventBuyRechargeItemData evt)
    {
        if (ShopSystemUtils.getRechargeData(evt.rechargeSerialID) is not { } item || GRechargeConfig.getG(item.keyId) is not { } row)
            return;
        int diamonds;
        if (isOverseas)
        {
            diamonds = item.isDouble ? row.rechargeDiamondNum * 2 : row.rechargeDiamondNum;
            item.isDouble = false;
        }
        else
        {
            if (item.isGet || saveData.totalAdCount < row.adCount)
                return;
            diamonds = row.adDiamondNum;
            item.isGet = true;
        }
        RewardData reward = UserSystemUtils.createRes(EnumResId.diamond, diamonds);
        reward.resType = EnumResType.diamond;
        UserSystemUtils.sendReward(reward, EnumSendRewardType.shop);
    }

    /// <summary>A video has ended. The day's counter has gone up already.</summary>
    private void onAdPlayOver(int adType, ResultData result)
    {
        if (!result.isOk)
            return;
        // Also while the shops rest: a day's videos earn that day's packs, no more and no less.
        if (!saveData.rechargeMap.isEmpty())
            renewPacks();
        ADRecordData record = GPlayer.data.user.adData.recordData;
        if (record.dayCount <= GConstant.dayAdMaxCount)
            saveData.totalAdCount++;
        // Compared before it counts, which makes one grant more a day than the constant says.
        if (record.dayAdScrollCount <= GConstant.dayMaxAdCoupons)
        {
            record.dayAdScrollCount++;
            UserSystemUtils.sendReward(UserSystemUtils.createRes(EnumResId.adScroll, GConstant.adCouponsNum));
        }
        EventAdPlayFinishData.create().dispatch();
    }
}
