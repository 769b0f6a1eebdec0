namespace TarloSystem;

/// <summary>The player's own record: currencies, energy, adventure level, clock and day, settings and gift codes; and the granting of every reward.</summary>
public partial class UserSystem : BaseSystem<SDUserData>
{
    private const string _roleName = "player";

    /// <summary>The code in a gift code's error when this game doesn't know all that is in it: a later one may.</summary>
    public const string UNKNOWN_PACK = "0";

    public override void onInitSystem()
    {
        base.onInitSystem();
        GameC.nativeSdk.statLogin(GPlayer.data.saveUuid);
    }

    public override void onRegist()
    {
        base.onRegist();
        string id = GPlayer.data.saveUuid;
        GameC.nativeSdk.statRegister(id);
        GameC.nativeSdk.statLogin(id);
        GameC.nativeSdk.statCreateRole(id, _roleName);
        saveData.currency = new SDCurrencyData(0, 0);
        saveData.energyData = new EnergyData(UserSystemUtils.getMaxEnergy(), 0);
        saveData.adventureLevelData = new AdventureLevelData(1, 0, GAdventureLevelConfig.getG(1)?.advExp ?? 0);
        saveData.timeData.registerTime = DateControl.getServerTimeMillis();
        saveData.signData = new SignData();
    }

    /// <summary>Follows the server's time. The order matters: what a new day brings counts before the day is told to all.</summary>
    public override void onUpdate(int delay)
    {
        long now = DateControl.getServerTimeMillis();
        if (now == 0)
            return;
        long before = saveData.timeData.curServerTime;
        saveData.timeData.curServerTime = now;
        if (now < before)
            ClockRules.takeBack(GPlayer.data, now);
        refreshADTime(now);
        onRecoveryEnergy(now);
        if (!TimeUtils.isSameDay(before, now))
            EventNewdayData.create().dispatch();
    }

    private void refreshADTime(long now)
    {
        ADRecordData record = saveData.adData.recordData;
        if (TimeUtils.isSameDay(record.lastDayRefreshTime, now))
            return;
        record.lastDayRefreshTime = now;
        saveData.adData.recordDayCount.clear();
        record.dayCount = 0;
        record.dayAdScrollCount = 0;
        UserSystemUtils.sendReward(UserSystemUtils.createRes(EnumResId.adScroll, GConstant.dayAdCouponsNum));
    }

    private void onRecoveryEnergy(long now)
    {
        EnergyData energy = saveData.energyData;
        int missing = UserSystemUtils.getMaxEnergy() - energy.count;
        if (missing <= 0)
            return;
        int period = UserSystemUtils.getEenergyRecorveryTime();
        long periods = (now - energy.useTime) / period;
        if (periods < 1)
            return;
        EventUpdateEnergyData.create((int)Math.Min(periods, missing)).dispatch();
        energy.useTime += periods * period;
    }

    [BindSysEvent]
    private void onNewDay(EventNewdayData evt)
    {
        SignUtils.onNewDay();
        saveData.cloudSave.saveRestoreTimes = 0;
    }

    [BindSysEvent]
    private void onSendReward(EventSendRewardData evt) => evt.resultList = UserSystemUtils.onSendReward(evt.rewardList);

    [BindSysEvent]
    private void onUpdateCurrency(EventUpdateCurrencyData evt)
    {
        if (evt.currencyData != null)
            UserSystemUtils.setCurrency(evt.currencyData);
    }

    [BindSysEvent]
    private void onUpdateEnergy(EventUpdateEnergyData evt) => UserSystemUtils.setEnergy(evt.count);

    [BindSysEvent]
    private void onAddAdvExp(EventAddAdvExpData evt)
    {
        if (UserSystemUtils.addAdvExp(evt.exp))
            EventAdventureLevelChangeData.create().dispatch();
    }

    [BindSysEvent]
    private void onSettingSwitchChange(EventSettingSwitchChangeData evt) => saveData.settingData.switchOf(evt.type) = evt.val;

    [BindSysEvent]
    private void onSign(EventSignData evt)
    {
        if (evt.onlyRefreshUI)
            return;
        if (!evt.isExtra)
        {
            if (!SignUtils.isTodaySign())
                SignUtils.signReward();
        }
        else if (SignUtils.canTakeExtraReward(evt.days))
            SignUtils.extraSignReward(evt.days);
    }

    [BindSysEvent]
    private void onGetMoreGoldByAd(EventGetMoreGoldByAdData evt) =>
        sendAdReward(EnumResId.gold, GAdventureLevelConfig.atLevel(saveData.adventureLevelData.level)?.moreGold ?? 0);

    [BindSysEvent]
    private void onGetMoreEnergyByAd(EventGetMoreEnergyByAdData evt) =>
        sendAdReward(EnumResId.energy, GAdvertTypeConfig.getG(GAdvertType.MorePower)?.param ?? 0);

    private void sendAdReward(int resId, int count)
    {
        RewardData reward = UserSystemUtils.createRes(resId, count);
        reward.rewardTime = saveData.timeData.curServerTime;
        UserSystemUtils.sendReward(reward, EnumSendRewardType.ad);
    }

    /// <summary>The event stays open until the service has answered, so that its sender learns the outcome.</summary>
    [BindSysEvent]
    private void onReceivePackRequest(EventReceivePackRequestData evt)
    {
        string code = CLReceivePackRequestData.getForm(evt.info);
        bool isOver = false;
        evt.wait();
        CLHttpServerRequest.requestReceivePack(code, reply => finish(() => evt.errorInfo = takePack(code, reply.receivePackDatas) ? "" : "code:" + UNKNOWN_PACK + " "), error => finish(() => evt.errorInfo = error ?? ""));

        void finish(Action result)
        {
            if (isOver)
                return;
            isOver = true;
            try
            {
                result();
            }
            finally
            {
                evt.finish();
            }
        }
    }

    /// <summary>All of it or nothing: false when something in it isn't known. Then it isn't used up.</summary>
    private bool takePack(string code, ReceivePackData[]? contents)
    {
        // The service answers the same again, in case its first answer was lost.
        if (contents == null || contents.Length == 0 || UserSystemUtils.alreadyGetReceivePack(code))
            return true;
        var rewards = new SList<RewardData>();
        if (!contents.All(entry => ForeignRewards.add(rewards, entry.configId, entry.count, entry.resType)) || !UserSystemUtils.sendReward(rewards, EnumSendRewardType.receivePack))
            return false;
        saveData.receivePackList.add(code);
        GameC.offline.saveOnce();
        return true;
    }
}
