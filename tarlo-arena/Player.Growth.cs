namespace Tarlo.Arena;

// What makes sprites stronger: levels, stones, talents and hearts.
internal static partial class Player
{
    private const int _goldForStones = 4, _keptStones = 3;

    /// <summary>Wishes in each land for a sprite that was met there but isn't owned yet.</summary>
    public static void wish()
    {
        for (int element = 1; element < GElementType.size; element++)
        {
            AdventureAreaData area = AdventureSystemUtils.getAdventureAreaData(element)!;
            int missing = getMissingSpecies(element).FirstOrDefault(area.advSpriteIdList.contains);
            if (missing != area.hopeSpriteId)
                EventAdventureAreaHopeData.create(element, EnumAdventureAreaHopeType.sprite, missing).dispatch();
        }
    }

    private static IEnumerable<int> getMissingSpecies(int element) =>
        GSpriteInfoConfig.getGDic().Where(row => row is { isOpen: EnumConfigBool.TRUE } && row.likeElement == element && !SpriteSystemUtils.isOwnSprite(row.id)).Select(row => row!.id);

    /// <summary>Keeps the best of each species; what comes back for the others helps those that stay.</summary>
    public static int releaseDoubles()
    {
        long[] doubles = [.. GPlayer.data.sprite.spriteData.GroupBy(sprite => sprite.spriteCfgId)
            .SelectMany(kind => kind.OrderByDescending(sprite => (int)sprite.rare).ThenByDescending(sprite => (int)sprite.level).Skip(1))
            .Select(sprite => sprite.serialID).Where(id => !DispatchSystemUtils.spriteIsDispatchState(id))];
        int before = SpriteSystemUtils.getSpriteCount();
        foreach (long id in doubles)
            EventSpriteReleaseData.create(id, 0).dispatch();
        return before - SpriteSystemUtils.getSpriteCount();
    }

    /// <summary>Raises the squad together, as far as the bag allows; answers by how many levels.</summary>
    public static int levelUp()
    {
        int levels = 0;
        while (getSquad().OrderBy(sprite => (int)sprite.level).Any(sprite => levelUp(sprite.serialID)))
            levels++;
        return levels;
    }

    /// <summary>Raises a sprite by one level, if it may grow and the bag allows it.</summary>
    private static bool levelUp(long id)
    {
        EventSpriteSelectData.create(id, null).dispatch();
        if (!SpriteSystemUtils.isSelectedSpriteUpgrade() || !canPay(id))
            return false;
        EventSpriteUpgradeData.create(id, GSpriteLevelUpConfig.getG(SpriteSystemUtils.getSpriteDataBySerialId(id)!.level)!.isPromote == 1).dispatch();
        return true;
    }

    private static bool canPay(long id)
    {
        SpriteData sprite = SpriteSystemUtils.getSpriteDataBySerialId(id)!;
        return ResUtils.isEnough(SpriteSystemUtils.getSpriteUpgradeRes(GSpriteInfoConfig.getG(sprite.spriteCfgId)!, GSpriteLevelUpConfig.getG(sprite.level)!));
    }

    /// <summary>Turns hearts into rarity. Whoever is common costs least and can become as rare as the others.</summary>
    public static void promote()
    {
        while (getSquad().Where(sprite => sprite.rare < GRareType.S).MinBy(sprite => GRareTypeConfig.getG(sprite.rare)!.heartNum) is { } sprite
            && ResUtils.isResDataEnough(EnumResId.spriteHeart, GRareTypeConfig.getG(sprite.rare)!.heartNum))
            EventSpritePromotionData.create(sprite.serialID).dispatch();
    }

    /// <summary>Breaks through with the squad's talents, the cheapest first.</summary>
    public static void breakThrough()
    {
        while (getSquad().Where(sprite => !SpriteSystemUtils.getCanPromoteSpriteInfoData(sprite).isEmpty()).MinBy(sprite => sprite.talentData.promoteNum) is { } sprite
            && SpriteSystemUtils.getSpriteTalentRes(sprite.talentData.promoteNum + 1) is var costs && ResUtils.isEnough(costs))
        {
            EventUseResData.create(costs).dispatch();
            EventSpriteTalentPromoteData.create(SpriteSystemUtils.getCanPromoteSpriteInfoData(sprite).getLast(), sprite).dispatch();
        }
    }

    /// <summary>Gives everybody the best stone of each shape, enhances these with gold that isn't missed, and splits the rest.</summary>
    public static void wearStones()
    {
        var worn = new HashSet<long>();
        foreach (GStoneShapeConfig? shape in GStoneShapeConfig.getGDic())
        {
            StoneData[] stones = shape == null ? [] : [.. BagSystemUtils.getSortStoneDataForSpriteNamePlate(shape.id, null)];
            worn.UnionWith(stones.Take(_keptStones).Select(stone => stone.serialID));
            if (stones.Length == 0)
                continue;
            while (BagSystemUtils.stoneCanEnhance(stones[0].serialID) && BagSystemUtils.getStoneEnhanceResData(stones[0]) is var costs
                && costs.All(cost => cost.resID != EnumResId.gold || cost.count * _goldForStones <= UserSystemUtils.getGold()))
            {
                EventUseResData.create(costs).dispatch();
                EventStoneEnhanceData.create(stones[0]).dispatch();
            }
            foreach (SpriteData sprite in getSquad())
                if (GSpriteInfoConfig.getG(sprite.spriteCfgId)!.stoneShape.Contains(shape!.id) && sprite.stoneDict.get(shape.id) is var old && old != stones[0].serialID)
                    EventStoneInlayData.create(shape.id, stones[0].serialID, old, true, sprite.serialID).dispatch();
        }
        var others = new SList<long>();
        foreach (StoneData stone in GPlayer.data.bag.stoneDict.dict)
            if (!worn.Contains(stone.serialID) && stone.spriteSerialIdList.isEmpty())
                others.add(stone.serialID);
        EventStoneSplitData.create(others).dispatch();
    }
}
