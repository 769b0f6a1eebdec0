namespace TarloSystem;

// The run's bag, and its end.
public static partial class AdventureSystemUtils
{
    public static SMap<long, RewardData> getAdventureBagDict() => save.curAreaBattleData.adventureBagDict;

    public static SList<RewardData> getAdventureBagList() => getAdventureBagDict()?.getValueList() ?? [];

    public static RewardData? getAdventureBagDataByRewardId(int rewardId, int rewardType)
    {
        foreach (RewardData reward in getAdventureBagDict())
            if (reward.resID == rewardId && reward.rewardType == rewardType)
                return reward;
        return null;
    }

    /// <summary>Ends a run. The bag is the player's whether the run was won or lost, and also when its place is no longer known.</summary>
    public static void onExitAdventure(bool result)
    {
        AreaBattleData run = save.curAreaBattleData;
        if (run.placeID == 0)
            return;
        if (getAreaOfPlace(run.placeID) is { } area)
            takeExperience(run, area, result);
        grantBag();
        initAdventurePlaceData();
        run.resetRunTimeDataByNormalMode();
        if (save.firstWin || !result)
            return;
        save.firstWin = true;
        EventRefreshAdventureGameLevelingData.create().dispatch();
    }

    /// <summary>What the player has learned on the way. Only a won run makes the area grow.</summary>
    private static void takeExperience(AreaBattleData run, AdventureAreaData area, bool result)
    {
        // Worked out before the player may rise with this run: so much was told when it ended.
        int areaExp = getAdventureAreaExp();
        EventAddAdvExpData.create(getAdventureExp(result)).dispatch();
        if (result)
        {
            area.exp.grow(areaExp);
            updateAdventureAreaLevel(area, AdventureSystemUtilsTowerMode.getMaxAreaLevelByTowerLayer());
            save.advNum++;
        }
        foreach (AdventureRoomData room in run.adventureRoomList)
            if (room.state != EnumAdventureRoomState.none)
                foreach (int monster in room.monsterInfo?.monsterIDs ?? [])
                    if (!area.advSpriteIdList.contains(monster))
                        area.advSpriteIdList.add(monster);
    }

    public static void onGuideModeExitAdventure()
    {
        EventAddAdvExpData.create(GConstant.guideAdventureExp).dispatch();
        grantBag();
        initFirstAdventurePlaceData();
        save.curAreaBattleData.resetRunTimeDataByGuideMode();
    }

    private static void grantBag()
    {
        SList<RewardData> rewards = getAdventureBagList();
        if (!rewards.isEmpty())
            UserSystemUtils.sendReward(rewards);
    }

    /// <summary>Reports the run with a word on how it stands.</summary>
    public static void sendAdventureBIData(string state)
    {
        AreaBattleData run = save.curAreaBattleData;
        if (run.placeID is 0 or GAdventurePlaceConfig.TUTORIAL)
            return;
        int area = GAdventurePlaceConfig.getG(run.placeID)?.area ?? 0;
        int size = save.placeData.get(run.placeID)?.placeSize ?? 0;
        string names = "";
        foreach (long id in run.adventureSpriteSerialIdList)
            names += GSpriteInfoConfig.getG(SpriteSystemUtils.getSpriteDataBySerialId(id)?.spriteCfgId ?? 0)?.name + ",";
        int passed = 0;
        while (passed < run.adventureRoomList.size() && run.adventureRoomList[passed].state == EnumAdventureRoomState.pass)
            passed++;
        BIAdventureData.create(area, getAdventureAreaData(area)?.level ?? 0, run.placeID, PlaceSizes.nameOf(size), names, passed, state).sendAndDispose();
    }
}
