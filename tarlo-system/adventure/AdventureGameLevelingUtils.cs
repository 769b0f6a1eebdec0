namespace TarloSystem;

/// <summary>Rules of the auto-run.</summary>
public static class AdventureGameLevelingUtils
{
    private const int _offers = 3;

    private static AdventureGameLeveling data => GPlayer.data.adventure.gameLevelingData;

    /// <summary>Offers three places anew.</summary>
    public static void refreshGameLevelingData()
    {
        data.curGameLevelingData = null;
        data.gameLevelingPlaceMap.clear();
        foreach (int area in AdventureSystemUtils.getRandomAdventureArea(_offers))
            data.gameLevelingPlaceMap.put(AdventureSystemUtils.randomAdventurePlaceId(area), AdventureSystemUtils.randomAdventurePlaceSize(AdventureSystemUtils.SMALL | AdventureSystemUtils.MID | AdventureSystemUtils.BIG));
        data.state = EnumGameLeveingState.free;
    }

    /// <summary>A run that is paid for goes on in another place; otherwise the places are offered anew.</summary>
    public static void dropLostPlaces(Func<int, bool> isKnown)
    {
        if (data.gameLevelingPlaceMap.getSortedMapKeys().All(isKnown))
            return;
        GameLevelingData? paid = data.curGameLevelingData;
        int state = data.state;
        refreshGameLevelingData();
        if (paid is not { size: > 0 })
            return;
        paid.placeID = data.gameLevelingPlaceMap.getSortedMapKeys()[0];
        data.gameLevelingPlaceMap.clear();
        data.gameLevelingPlaceMap.put(paid.placeID, paid.size);
        (data.curGameLevelingData, data.state) = (paid, state);
    }

    /// <summary>0 for a place that isn't on offer.</summary>
    public static int getGameLevelingSize(int placeID) => placeID == 0 ? 0 : data.gameLevelingPlaceMap.get(placeID);

    /// <summary>Ms until the running one is done, below 0 from then on; −1 when none runs.</summary>
    public static long getRemainTime() => data.curGameLevelingData is { size: > 0 } run
        ? run.startTime + GConstant.DsTimeArr[run.size - 1] * TimeUtils.minuteTime - UserSystemUtils.getCurServerTimeMillis()
        : -1;

    public static SList<ResData> getGameLevelingNeedResData(int placeID)
    {
        var costs = new SList<ResData>();
        int size = getGameLevelingSize(placeID);
        if (size == 0)
            return costs;
        costs.add(new ResData(EnumResId.adScroll, GConstant.DsCostArr[size - 1], EnumResType.res));
        costs.add(new ResData(EnumResId.energy, GAdventurePlaceSizeConfig.getG(size)?.power ?? 0, EnumResType.res));
        return costs;
    }

    public static bool gameLevelingNeedResDataIsEnough(int placeID) => ResUtils.isEnough(getGameLevelingNeedResData(placeID));

    /// <summary>Rolls a whole run of the place, and its experience.</summary>
    public static SList<RewardData> getGameLevelingReward(int placeID, ref int exp)
    {
        var sum = new SList<RewardData>();
        if (GAdventurePlaceSizeConfig.getG(getGameLevelingSize(placeID)) is not { } size)
            return sum;
        var rooms = new SList<AdventureRoomData>();
        int chestRate = GConstant.chestMonsterAppearRate[MathUtils.randomRange2(0, 3)];
        AdventureSystemUtilsNormalMode.initAdventureRoom(placeID, size.roomNum, chestRate, rooms);
        if (AdventureSystemUtils.getAdventureAreaData(GAdventurePlaceConfig.getG(placeID)?.area ?? 0) is { } area)
            exp = (int)MathF.Ceiling(size.advExpRate * (GAdventureAreaLevelConfig.atLevel(area.level)?.advExp ?? 0));
        foreach (AdventureRoomData room in rooms)
        {
            if (room.type < EnumAdventureRoomType.battle)
                continue;
            NormalBattleSystemDataHandle.initAdventureRoomReward(placeID, room, false);
            sum.addAll(room.rewardDataList ?? []);
        }
        return UserSystemUtils.formatRewardList(sum);
    }
}
