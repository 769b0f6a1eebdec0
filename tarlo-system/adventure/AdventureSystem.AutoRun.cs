namespace TarloSystem;

// The auto-run clears a place by itself over time.
public partial class AdventureSystem
{
    [BindSysEvent]
    private void onRefreshAdventureGameLeveling(EventRefreshAdventureGameLevelingData evt) => AdventureGameLevelingUtils.refreshGameLevelingData();

    [BindSysEvent]
    private void onStartAdventureGameLeveling(EventStartAdventureGameLevelingData evt)
    {
        AdventureGameLeveling data = saveData.gameLevelingData;
        int size = AdventureGameLevelingUtils.getGameLevelingSize(evt.placeID);
        if (size == 0 || data.state != EnumGameLeveingState.free || !AdventureGameLevelingUtils.gameLevelingNeedResDataIsEnough(evt.placeID))
        {
            Ctrl.log("[AdventureSystem.onStartAdventureGameLeveling] 开始冒险代练失败！资源不足！");
            return;
        }
        EventUseResData.create(AdventureGameLevelingUtils.getGameLevelingNeedResData(evt.placeID)).dispatch();
        data.curGameLevelingData = new GameLevelingData { placeID = evt.placeID, size = size, startTime = UserSystemUtils.getCurServerTimeMillis() };
        data.gameLevelingPlaceMap.clear();
        data.gameLevelingPlaceMap.put(evt.placeID, size);
        data.state = EnumGameLeveingState.wait;
    }

    [BindSysEvent]
    private void onAdventureGameLevelingFinish(EventAdventureGameLevelingFinishData evt) => saveData.gameLevelingData.state = EnumGameLeveingState.finish;

    /// <summary>The rewards are rolled at the claim, and the time decides, not the state.</summary>
    [BindSysEvent]
    private void onGetAdventureGameLeveling(EventGetAdventureGameLevelingRewardData evt)
    {
        evt.result = saveData.gameLevelingData.curGameLevelingData is { size: > 0 } && AdventureGameLevelingUtils.getRemainTime() < 1;
        if (!evt.result)
            return;
        GameLevelingData done = saveData.gameLevelingData.curGameLevelingData!;
        int exp = 0;
        SList<RewardData> rewards = AdventureGameLevelingUtils.getGameLevelingReward(done.placeID, ref exp);
        // Closed before anything is granted, so that no second claim can find it.
        saveData.gameLevelingData.curGameLevelingData = null;
        UserSystemUtils.sendReward(rewards, EnumSendRewardType.adventureGameLeveling);
        EventAddAdvExpData.create(exp).dispatch();
        int area = GAdventurePlaceConfig.getG(done.placeID)?.area ?? 0;
        BIAdventureGameLevelingData.create(area, AdventureSystemUtils.getAdventureAreaData(area)?.level ?? 0, done.size).sendAndDispose();
        EventRefreshAdventureGameLevelingData.create().dispatch();
    }
}
