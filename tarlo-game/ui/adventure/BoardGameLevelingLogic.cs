namespace TarloGame;

public partial class BoardGameLevelingData
{
    public int placeID;
}

/// <summary>Sends the sprites to a place on their own: they need tickets, energy and time.</summary>
public partial class BoardGameLevelingLogic
{
    private long _curNeedWaitTime, _needWaitTime, _shownSeconds = -1;

    private static AdventureGameLeveling saved => GPlayer.data.adventure.gameLevelingData;

    public override void onShow()
    {
        base.onShow();
        model.closeBtn.setClick(_ => dispose(-1));
        model.explainBtn.setClick(_ => BoardExplainLogic.open(EnumExplainType.gameLeveling));
        model.startBtn.setClick(_ => start());
        model.getRewardBtn.setClick(static _ => EventGetAdventureGameLevelingRewardData.create().dispatch());
        if (GAdventurePlaceConfig.getG(showData.placeID) is not { } place)
            return;
        showCommonInfo(place);
        refreshGameLevelingUI();
    }

    private void showCommonInfo(GAdventurePlaceConfig place)
    {
        model.iconLoader.url = place.icon;
        model.titleBgLoader.url = GAdventureAreaConfig.getG(place.area)?.headlineUrl ?? "";
        model.nameLb.text = "代刷（" + PlaceSizes.nameOf(AdventureGameLevelingUtils.getGameLevelingSize(showData.placeID)) + "型）";
    }

    private void refreshGameLevelingUI()
    {
        _curNeedWaitTime = saved.state == EnumGameLeveingState.wait ? AdventureGameLevelingUtils.getRemainTime() : 0;
        if (saved.state == EnumGameLeveingState.free)
            showFreeInfo();
        else if (_curNeedWaitTime > 0)
            showWaitInfo();
        else
            showFinishInfo();
    }

    private void showPage(int page, string tip)
    {
        model.stateController.selectedIndex = page;
        model.stateTipLb.text = tip;
    }

    private void showWaitInfo()
    {
        showPage(EnumGameLevelingState.wait, "进行中：");
        _needWaitTime = GameLevelingTime.whole(showData.placeID);
    }

    private void showFinishInfo()
    {
        showPage(EnumGameLevelingState.finish, "完成：");
        model.waitProgress.value = 100;
        model.waitTip.text = "剩余时间 00:00";
    }

    // ---- starting ----

    private void showFreeInfo()
    {
        showPage(EnumGameLevelingState.free, "消耗：");
        model.descLb.text = "精灵自己去，" + GameLevelingTime.minutes(showData.placeID) + "分钟回来。\n几处只能选一处。";
        model.dailyLb.setVar("num", GConstant.dayAdCouponsNum.ToString()).flushVars();
        SList<ResData> costs = AdventureGameLevelingUtils.getGameLevelingNeedResData(showData.placeID);
        foreach (ResData cost in costs)
        {
            (FGUITextField label, FGUITextField words) = cost.resID == EnumResId.energy ? (model.towerNumLb, model.towerPriceLb) : (model.adNumLb, model.adPriceLb);
            label.text = cost.count + "/" + ResUtils.getCount(cost.resID);
            words.text = Costs.describe(cost);
            Costs.mark(label, cost);
        }
        Costs.mark(model.startBtn, costs);
    }

    private void start()
    {
        foreach (ResData cost in AdventureGameLevelingUtils.getGameLevelingNeedResData(showData.placeID))
        {
            if (ResUtils.isResDataEnough(cost))
                continue;
            if (cost.resID == EnumResId.energy)
                UIAdUtils.askForEnergy();
            else
                TopTextInfoLogic.refuse("代刷券不足，观看广告获得");
            return;
        }
        EventStartAdventureGameLevelingData.create(showData.placeID).dispatch();
    }

    [BindSysEvent]
    private void onStartAdventureGameLeveling(EventStartAdventureGameLevelingData evt) => refreshGameLevelingUI();

    [BindSysEvent]
    private void onGetMoreEnergyByAd(EventGetMoreEnergyByAdData evt) => refreshCosts();

    [BindSysEvent]
    private void onRecovery(EventUpdateEnergyData evt) => refreshCosts();

    /// <summary>A new day brings a ticket, and so does each video.</summary>
    [BindSysEvent]
    private void onResUpdate(EventResUpdateData evt) => refreshCosts();

    private void refreshCosts()
    {
        if (saved.state == EnumGameLeveingState.free)
            showFreeInfo();
    }

    // ---- waiting ----

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        if (_curNeedWaitTime < 1)
            return;
        _curNeedWaitTime = AdventureGameLevelingUtils.getRemainTime();
        model.waitProgress.value = (1 - (float)_curNeedWaitTime / _needWaitTime) * 100;
        if (_curNeedWaitTime / 1000 != _shownSeconds)
        {
            _shownSeconds = _curNeedWaitTime / 1000;
            model.waitTip.text = "剩余时间 " + stringTools.setSecondToMinuteString(_shownSeconds);
        }
        if (_curNeedWaitTime < 1)
            showFinishInfo();
    }

    [BindSysEvent]
    private void onGetAdventureGameLevelingReward(EventGetAdventureGameLevelingRewardData evt)
    {
        if (evt.result)
            dispose(-1);
        else
            TopTextInfoLogic.refuse("网络错误，请稍后再试！");
    }
}

/// <summary>How long sprites are under way by themselves.</summary>
internal static class GameLevelingTime
{
    /// <summary>A little more than the run itself, so that a bar ends full.</summary>
    private const int _margin = 500;

    public static long whole(int placeID) => minutes(placeID) * 60_000L + _margin;

    public static int minutes(int placeID) => GConstant.DsTimeArr[Math.Max(1, AdventureGameLevelingUtils.getGameLevelingSize(placeID)) - 1];
}

/// <summary>The mark of such a place on the map.</summary>
public partial class ItemAdventureGameLevelingPlaceLogic
{
    private const float _scale = 0.75f;

    private int _areaID, _placeID;
    private long _curNeedWaitTime;
    private int _shownMinutes = -1;

    private static AdventureGameLeveling? saved => GPlayer.data?.adventure?.gameLevelingData;

    public override void onParseFromParent()
    {
        _areaID = int.TryParse(model.data, out int id) ? id : 0;
        model.setClick(_ => BoardGameLevelingLogic.show(new BoardGameLevelingData { placeID = _placeID }, null));
        model.redPointTip.logic.initConfigData(GRedPointType.AdventureGameLevelingFinish);
        model.redPointTip.logic.addRefreshConditionFunc(static () => saved?.state == EnumGameLeveingState.finish ? 1 : 0);
        refreshGameLevelingUI();
    }

    private void refreshGameLevelingUI()
    {
        _placeID = 0;
        _curNeedWaitTime = 0;
        saved?.gameLevelingPlaceMap.forEach((id, _) =>
        {
            if (GAdventurePlaceConfig.getG(id)?.area == _areaID)
                _placeID = id;
        });
        model.visible = _placeID > 0;
        // Also when the place is gone with its reward: the tab's badge counts this one.
        model.redPointTip.logic.refreshRed();
        if (_placeID == 0 || GAdventurePlaceSizeConfig.getG(AdventureGameLevelingUtils.getGameLevelingSize(_placeID)) is not { } size)
            return;
        model.setScale(_scale, _scale);
        model.placeLoader.url = size.arrowGameLevelingUrl;
        model.progressLoader.url = size.arrowGameLevelingProgressUrl;
        model.swim.stop();
        model.wait.stop();
        if (saved!.state == EnumGameLeveingState.wait)
        {
            _curNeedWaitTime = AdventureGameLevelingUtils.getRemainTime();
            model.wait.play(null, -1);
        }
        else if (saved.state != EnumGameLeveingState.finish)
            model.swim.play(null, -1);
        _shownMinutes = -1;
        showProgress();
    }

    private void showProgress()
    {
        bool isUnderWay = saved!.state == EnumGameLeveingState.wait && _curNeedWaitTime > 0;
        model.progressLoader.fillAmount = isUnderWay ? 1 - (float)_curNeedWaitTime / GameLevelingTime.whole(_placeID) : saved.state == EnumGameLeveingState.free ? 0 : 1;
        int minutes = isUnderWay ? (int)((_curNeedWaitTime + 59_999) / 60_000) : 0;
        if (minutes == _shownMinutes)
            return;
        _shownMinutes = minutes;
        model.stateLb.text = isUnderWay ? minutes + "分" : saved.state == EnumGameLeveingState.free ? "代刷" : "收取";
    }

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        if (_curNeedWaitTime < 1)
            return;
        _curNeedWaitTime = AdventureGameLevelingUtils.getRemainTime();
        showProgress();
    }

    [BindSysEvent]
    private void onRefreshAdventureGameLeveling(EventRefreshAdventureGameLevelingData evt) => refreshGameLevelingUI();

    [BindSysEvent]
    private void onStartAdventureGameLeveling(EventStartAdventureGameLevelingData evt) => refreshGameLevelingUI();

    [BindSysEvent]
    private void onAdventureGameLevelingFinish(EventAdventureGameLevelingFinishData evt) => refreshGameLevelingUI();

    [BindSysEvent]
    private void onGetAdventureGameLevelingReward(EventGetAdventureGameLevelingRewardData evt) => refreshGameLevelingUI();
}
