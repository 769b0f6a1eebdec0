namespace TarloSystem;

// The places on offer: three, each in another area.
public static partial class AdventureSystemUtils
{
    /// <summary>Flags of the sizes that a draw may give.</summary>
    public const int SMALL = 1, MID = 2, BIG = 4;

    private const int _offeredPlaces = 3;

    public static SList<int> getAdventurePlaceIdListByAreaId(int areaId)
    {
        var ids = new SList<int>();
        foreach (GAdventurePlaceConfig place in getAdventurePlaceByAreaId(areaId))
            ids.add(place.key);
        return ids;
    }

    public static SList<GAdventurePlaceConfig> getAdventurePlaceByAreaId(int areaId)
    {
        var places = new SList<GAdventurePlaceConfig>();
        GAdventurePlaceConfig.getGDic().forEachValue(row =>
        {
            if (row.area == areaId)
                places.add(row);
        });
        return places;
    }

    public static int randomAdventurePlaceId(int areaId) => getAdventurePlaceIdListByAreaId(areaId) is var ids && ids.isEmpty() ? 0 : ids.getRandom();

    /// <summary>A size by weight; 0 when none is allowed.</summary>
    public static int randomAdventurePlaceSize(int flags)
    {
        var weights = new SList<DIntData>();
        GAdventurePlaceSizeConfig.getGDic().forEachValue(row =>
        {
            if (row.key is >= AdventurePlaceSize.small and <= AdventurePlaceSize.big && (flags >> (row.key - 1) & 1) == 1)
                weights.add(DIntData.create(row.weight, row.key));
        });
        return CommonUtils.randomWeight(weights);
    }

    /// <summary>Draws the places anew. The first is always small; larger ones open with the runs won.</summary>
    public static void initAdventurePlaceData()
    {
        save.placeData ??= new SMap<int, AdventurePlaceData>();
        save.placeData.clear();
        int larger = SMALL | (isSizeOpen(AdventurePlaceSize.mid) ? MID : 0) | (isSizeOpen(AdventurePlaceSize.big) ? BIG : 0);
        foreach (int area in getRandomAdventureArea(_offeredPlaces))
            if (!addPlace(randomAdventurePlaceId(area), save.placeData.isEmpty() ? SMALL : larger))
                return;
    }

    private static bool isSizeOpen(int size) => GAdventurePlaceSizeConfig.getG(size) is { } row && save.advNum >= row.finishCount;

    /// <summary>The fixed places after the tutorial.</summary>
    public static void initFirstAdventurePlaceData()
    {
        save.placeData = new SMap<int, AdventurePlaceData>();
        foreach (int id in GConstant.guideFirstPlaceArr)
            addPlace(id, GConstant.guideFirstPlaceSize);
    }

    private static bool addPlace(int placeId, int sizeFlags)
    {
        if (GAdventurePlaceConfig.getG(placeId) is not { } config)
            return false;
        save.placeData.put(placeId, new AdventurePlaceData
        {
            placeId = placeId,
            placeSize = randomAdventurePlaceSize(sizeFlags),
            challengeId = drawChallenge(config),
        });
        return true;
    }

    private static int drawChallenge(GAdventurePlaceConfig place) => place.enemyAbility.Length == 0 ? 0 : place.enemyAbility[MathUtils.randomInt(place.enemyAbility.Length)];

    /// <summary>Places on offer get another challenge in the place of one that no table knows any more.</summary>
    internal static void replaceLostChallenges()
    {
        foreach (AdventurePlaceData place in save.placeData)
            if (place.challengeId != 0 && GAdventureChallengeConfig.getG(place.challengeId) == null)
                place.challengeId = drawChallenge(GAdventurePlaceConfig.getG(place.placeId)!);
    }

    /// <summary>Takes back what an area's level doesn't open any more: the player couldn't switch it off.</summary>
    internal static void limitChallenges()
    {
        foreach (AdventurePlaceData place in save.placeData)
            place.hard = Math.Min(place.hard, getHardLevel(getAreaOfPlace(place.placeId)?.level ?? 0));
    }

    public static AdventurePlaceData? getAdventurePlaceDataByID(int id)
    {
        AdventurePlaceData? place = id == 0 ? null : save.placeData.get(id);
        if (place == null)
            Ctrl.log("[AdventureSystemUtils.getAdventurePlaceDataByID] 没有找到冒险地点：" + id);
        return place;
    }

    public static SList<int> getCurAdventurePlaceIdList()
    {
        var ids = new SList<int>();
        save.placeData.forEach((id, _) => ids.add(id));
        return ids;
    }

    /// <summary>The highest difficulty that an area's level opens.</summary>
    public static int getHardLevel(int areaLevel)
    {
        int hard = 0;
        while (hard < GConstant.challengeOpenLevelArr.Length && areaLevel >= GConstant.challengeOpenLevelArr[hard])
            hard++;
        return hard;
    }

    /// <summary>The ability that the run's difficulty adds to every monster; 0 for none.</summary>
    public static int getAddOnAbilityByPlaceID() =>
        save.placeData.get(save.curAreaBattleData.placeID) is { hard: > 0 } place && GAdventureChallengeConfig.getG(place.challengeId) is { } challenge
            ? challenge.abblityArr[place.hard - 1]
            : 0;

    public static int randomAdventureChannelId(int placeId, int hard) => 0;
}
