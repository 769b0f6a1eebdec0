namespace TarloSystem;

// The bag's stones: order, splitting, and what fits the selected sprite's plate.
public static partial class BagSystemUtils
{
    public static void onStoneSplit(SList<long> serialIds)
    {
        foreach (long id in serialIds)
            bag.stoneDict.remove(id);
        AchievementSystemUtils.updateAchievement(GAchievementType.SplitStone, [serialIds.size()]);
    }

    /// <summary>The pieces that a stone of that level and quality turns into.</summary>
    public static SList<ResData> getResDataByQuality(GStoneLevelConfig row, int quality)
    {
        var pieces = new SList<ResData>();
        pieces.addCost(EnumResId.normalStonePiece, valueAt(row.splitPieceNum, quality, 1));
        pieces.addCost(EnumResId.rareStonePiece, valueAt(row.splitPieceNum, quality, 2));
        pieces.addCost(EnumResId.bestStonePiece, valueAt(row.splitPieceNum, quality, 3));
        return pieces;
    }

    /// <summary>What splitting these stones gives, one entry for each kind of piece.</summary>
    public static SList<RewardData> getSplitRewards(SList<long> serialIds)
    {
        var rewards = new SList<RewardData>();
        foreach (long id in serialIds)
            if (getStoneDataBySerialId(id) is { } stone && GStoneLevelConfig.atLevel(stone.level) is { } row)
                foreach (ResData piece in getResDataByQuality(row, stone.quality))
                    rewards.add(UserSystemUtils.createRes(piece.resID, piece.count));
        return UserSystemUtils.formatRewardList(rewards);
    }

    // ---- order ----

    /// <param name="type">One of <see cref="StoneSortType"/>.</param>
    public static void onStoneFormat(int type)
    {
        switch (type)
        {
            case StoneSortType.level: stoneFormatByLevel(); break;
            case StoneSortType.quality: stoneFormatByQuality(); break;
            case StoneSortType.shape: stoneFormatByShape(); break;
            default: stoneFormatByType(); break;
        }
    }

    public static void stoneFormatByLevel() => sortStones((a, b) => first(b.level - a.level, b.quality - a.quality, a.shape - b.shape, a.stoneCfgId - b.stoneCfgId));
    public static void stoneFormatByQuality() => sortStones((a, b) => first(b.quality - a.quality, b.level - a.level, a.shape - b.shape, a.stoneCfgId - b.stoneCfgId));
    public static void stoneFormatByShape() => sortStones((a, b) => first(a.shape - b.shape, b.level - a.level, b.quality - a.quality, a.stoneCfgId - b.stoneCfgId));
    public static void stoneFormatByType() => sortStones((a, b) => first(a.stoneCfgId - b.stoneCfgId, b.level - a.level, b.quality - a.quality, a.shape - b.shape));

    private static void sortStones(Comparison<StoneData> order) => bag.stoneDict.sort(order);

    /// <summary>The first difference that counts.</summary>
    private static int first(int a, int b, int c, int d) => a != 0 ? a : b != 0 ? b : c != 0 ? c : d;

    // ---- queries ----

    /// <param name="shape">0 for any.</param>
    public static SList<StoneData> getStoneDataByShape(int shape, SList<long>? excludeStoneSerialIdList)
    {
        var stones = new SList<StoneData>();
        bag.stoneDict.dict.forEachValue(stone =>
        {
            if ((shape == 0 || stone.shape == shape) && excludeStoneSerialIdList?.contains(stone.serialID) != true)
                stones.add(stone);
        });
        return stones;
    }

    /// <summary>The same, the best first.</summary>
    public static SList<StoneData> getSortStoneDataForSpriteNamePlate(int shape, SList<long>? excludeStoneSerialIdList)
    {
        SList<StoneData> stones = getStoneDataByShape(shape, excludeStoneSerialIdList);
        stones.sort((a, b) => first(b.quality - a.quality, b.level - a.level, a.stoneCfgId - b.stoneCfgId, 0));
        return stones;
    }

    /// <summary>The selected sprite has an empty slot, and the bag a stone for it.</summary>
    public static bool getSelectedSpriteCanWearStone()
    {
        if (SpriteSystemUtils.getSelectedSprite() is not { } sprite || GSpriteInfoConfig.getG(sprite.spriteCfgId) is not { } config)
            return false;
        foreach (int shape in config.stoneShape)
            if (canWear(sprite, shape))
                return true;
        return false;
    }

    public static bool getSelectedSpriteCanWearStoneByShape(int shape) => SpriteSystemUtils.getSelectedSprite() is { } sprite && canWear(sprite, shape);

    private static bool canWear(SpriteData sprite, int shape)
    {
        if (getStoneDataBySerialId(sprite.stoneDict.get(shape)) != null)
            return false;
        foreach (StoneData stone in bag.stoneDict.dict)
            if (stone.shape == shape)
                return true;
        return false;
    }

    public static StoneData? getFirstStoneData(int stoneId, int shape)
    {
        foreach (StoneData stone in bag.stoneDict.dict)
            if (stone.stoneCfgId == stoneId && stone.shape == shape)
                return stone;
        return null;
    }

    public static bool isHaveStoneData(int stoneId, int shape) => getFirstStoneData(stoneId, shape) != null;

    public static bool isHaveStoneCanInlay(int stoneId, int shape, int[]? shapeArr) => shapeArr?.Contains(shape) == true;
}
