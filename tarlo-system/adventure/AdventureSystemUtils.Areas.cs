namespace TarloSystem;

// The lands of the elements, which grow with what is won there. An area has the id of its element.
public static partial class AdventureSystemUtils
{
    /// <summary>Areas beyond, such as the tutorial's, are never offered.</summary>
    private const int _lastOfferedArea = 5;

    public static SList<int> getAdventureAreaIdList()
    {
        var ids = new SList<int>();
        ids.addArr(GAdventureAreaConfig.getGDic().getSortedKeyList().toArray());
        return ids;
    }

    public static AdventureAreaData? getAdventureAreaData(int areaId) => areaId == 0 ? null : save.areaData?.get(areaId);

    public static void initAdventureAreaData()
    {
        save.areaData = new SMap<int, AdventureAreaData>();
        addNewAreas();
        foreach (int sprite in GConstant.baseSpriteArr)
            addAdvSpriteId(sprite);
    }

    /// <summary>Opens the areas that the player's map doesn't have yet.</summary>
    public static void addNewAreas()
    {
        foreach (int id in getAdventureAreaIdList())
            if (!save.areaData.contains(id))
                save.areaData.put(id, new AdventureAreaData { areaId = id, level = 1, advSpriteIdList = new SList<int>(), advStoneIdList = new SList<int>() });
    }

    /// <summary>The player has met a kind of sprite.</summary>
    public static void addAdvSpriteId(int spriteId)
    {
        if (GSpriteInfoConfig.getG(spriteId) is { } config && getAdventureAreaData(config.likeElement) is { } area && !area.advSpriteIdList.contains(spriteId))
            area.advSpriteIdList.add(spriteId);
    }

    /// <summary>The player has found a kind of stone.</summary>
    public static void addAdvStoneId(int stoneId) => GAdventureAreaConfig.getGDic().forEachValue(row =>
    {
        if (row.key != GAdventureAreaConfig.TUTORIAL && row.stoneArr.Contains(stoneId) && getAdventureAreaData(row.key) is { } area && !area.advStoneIdList.contains(stoneId))
            area.advStoneIdList.add(stoneId);
    });

    /// <summary>Different areas in the order drawn; fewer when there are fewer.</summary>
    public static SList<int> getRandomAdventureArea(int num)
    {
        var left = new SList<int>();
        foreach (int id in getAdventureAreaIdList())
            if (id <= _lastOfferedArea)
                left.add(id);
        var areas = new SList<int>();
        for (; num > 0 && !left.isEmpty(); num--)
            areas.add(left.remove(MathUtils.randomRange(0, left.size())));
        return areas;
    }

    /// <summary>Experience for the player's adventure level from a finished run.</summary>
    public static int getAdventureExp(bool result)
    {
        AdventurePlaceData? place = result ? getAdventurePlaceDataByID(save.curAreaBattleData.placeID) : null;
        if (place == null || GAdventurePlaceSizeConfig.getG(place.placeSize) is not { } size || getAreaOfPlace(place.placeId) is not { } area)
            return 0;
        return (int)MathF.Ceiling((GAdventureAreaLevelConfig.atLevel(area.level)?.advExp ?? 0) * size.advExpRate);
    }

    public static void updateAdventureExp(bool result) => EventAddAdvExpData.create(getAdventureExp(result)).dispatch();

    private static AdventureAreaData? getAreaOfPlace(int placeId) => getAdventureAreaData(GAdventurePlaceConfig.getG(placeId)?.area ?? 0);

    /// <summary>Experience for the area from a won run; more when the player is ahead of the area.</summary>
    public static int getAdventureAreaExp()
    {
        if (getAdventurePlaceDataByID(save.curAreaBattleData.placeID) is not { } place
            || GAdventurePlaceSizeConfig.getG(place.placeSize) is not { } size || getAreaOfPlace(place.placeId) is not { } area)
            return 0;
        int level = UserSystemUtils.getAdventureLevelData().level;
        int exp = (int)MathF.Ceiling(size.areaExpRate * (GAdventureLevelConfig.atLevel(level)?.areaExp ?? 0));
        int ahead = level - area.level;
        return ahead < 1 ? exp : (int)MathF.Ceiling(GConstant.AdvLevelExploreRate * (ahead * exp) + exp);
    }

    /// <summary>Whether the run's area waits for the tower: until then it keeps no experience.</summary>
    public static bool isRunAreaAtLimit() =>
        getAreaOfPlace(save.curAreaBattleData.placeID) is { } area && area.level >= AdventureSystemUtilsTowerMode.getMaxAreaLevelByTowerLayer();

    /// <summary>Raises an area as far as its experience goes. At the limit none is kept.</summary>
    public static void updateAdventureAreaLevel(AdventureAreaData area, int levelLimit)
    {
        while (GAdventureAreaLevelConfig.atLevel(area.level) is { } row)
        {
            if (area.level >= levelLimit || GAdventureAreaLevelConfig.getG(area.level + 1) == null)
            {
                area.exp = 0;
                return;
            }
            if (area.exp < row.areaExp)
                return;
            area.level++;
            area.exp -= row.areaExp;
            int element = GAdventureAreaConfig.getG(area.areaId)?.attributeType ?? 0;
            if (element is >= GElementType.Flame and <= GElementType.Lightning)
                AchievementSystemUtils.updateAchievement(GAchievementType.FlameLandLevel + element - GElementType.Flame, [area.level]);
        }
    }

    public static void updateAdventureAreaLevel(int areaId, int exp)
    {
        if (getAdventureAreaData(areaId) is not { } area)
            return;
        area.exp.grow(exp);
        updateAdventureAreaLevel(area, AdventureSystemUtilsTowerMode.getMaxAreaLevelByTowerLayer());
    }

    public static void updateAdventureAreaLevelDecrease(int areaId)
    {
        if (getAdventureAreaData(areaId) is not { } area || area.level <= 1)
            return;
        area.level--;
        area.exp = 0;
        limitChallenges();
    }

    /// <summary>The first level that needs more than this experience.</summary>
    public static int getAreaLevelByExp(int exp)
    {
        int last = -1;
        foreach (int level in GAdventureAreaLevelConfig.getGDic().getSortedKeyList())
        {
            last = level;
            if (GAdventureAreaLevelConfig.getG(level)!.areaExp > exp)
                break;
        }
        return last;
    }

    public static int getAdventureAreaLevelByElement(int elementType)
    {
        int areaId = 0;
        GAdventureAreaConfig.getGDic().forEachValue(row =>
        {
            if (row.attributeType == elementType)
                areaId = row.key;
        });
        return getAdventureAreaData(areaId)?.level ?? -1;
    }

    public static int getAdventureAreaMaxLevel() => GAdventureAreaLevelConfig.getMaxLevel();
}
