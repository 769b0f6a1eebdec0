namespace TarloSystem;

// How a stone comes into being and grows.
public static partial class BagSystemUtils
{
    private const int _attackShape = 1;

    public static string getStoneQualityDesc(int quality) => GStoneQualityConfig.getG(quality)?.name ?? "辉煌";

    /// <summary>A stone without quality and attributes; the caller gives both.</summary>
    public static StoneData createStoneData(int stoneId) => createStoneData(GStoneConfig.getG(stoneId)!);

    public static StoneData createStoneData(GStoneConfig config) => new() { stoneCfgId = config.id, level = 0, shape = randomStoneShap(config) };

    public static StoneData createStoneData(int stoneId, int shape, int quality, int level)
    {
        var stone = new StoneData { stoneCfgId = stoneId, shape = shape, quality = quality, level = level };
        initStoneAttribute(stone);
        return stone;
    }

    /// <summary>A finished stone of that kind, as a reward.</summary>
    public static RewardData createStoneReward(int stoneId)
    {
        StoneData stone = createStoneData(stoneId);
        stone.quality = randomStoneQuality();
        initStoneAttribute(stone);
        return new RewardData { resID = stoneId, count = 1, rewardType = EnumRewardType.stone, stoneData = stone };
    }

    public static int randomStoneShap(GStoneConfig config) => config.shape[MathUtils.randomInt(config.shape.Length)];

    public static int randomStoneQuality() => randomQuality(row => row.dropWeight);

    internal static int randomQuality(Func<GStoneQualityConfig, int> weightOf)
    {
        var pairs = new SList<DIntData>();
        foreach (GStoneQualityConfig? row in GStoneQualityConfig.getGDic())
            if (row != null)
                pairs.add(DIntData.create(weightOf(row), row.id));
        return CommonUtils.randomWeight(pairs);
    }

    public static int randomStoneId()
    {
        var ids = new SList<int>();
        GStoneConfig.getGDic().forEachValue(row => ids.add(row.id));
        return ids.getRandom();
    }

    /// <summary>Rolls the attributes: quality decides how many secondary ones, and how many of them are boosted.</summary>
    public static void initStoneAttribute(StoneData stone)
    {
        if (GStoneConfig.getG(stone.stoneCfgId) is not { } kind || GStoneQualityConfig.getG(stone.quality) is not { } quality
            || getStoneMainAttr(stone.shape, stone.quality, stone.level) is not { } main)
            return;
        stone.mainAttribute = main;
        stone.secondAttrPackage = new SMap<int, AttributeItemData>();
        stone.secondAttrList = new SList<int>();
        var left = new SList<int>();
        left.addArr(GAttributeConfigEx.secondAttributeArr);
        if (stone.quality >= 1)
            gain(kind.secondaryAttributeType[MathUtils.randomInt(kind.secondaryAttributeType.Length)]);
        if (stone.quality >= 2)
            gain(left.getRandom());
        if (stone.quality >= 3)
            boost();
        if (stone.quality >= 4)
            gain(left.getRandom());
        if (stone.quality >= 5)
            boost();

        void gain(int type)
        {
            left.removeObj(type);
            stone.secondAttrList.add(type);
            stone.secondAttrPackage.put(type, new AttributeItemData { tag = type, srcValue = roll(quality) });
        }

        void boost() => stone.secondAttrPackage.get(stone.secondAttrList.getRandom())!.srcValue += roll(quality);
    }

    private static float roll(GStoneQualityConfig quality) =>
        MathUtils.randomRange2(CommonUtils.toHundredths(quality.addRange[0]), CommonUtils.toHundredths(quality.addRange[1])) / 100f;

    /// <summary>The main attribute that such a stone has; null for a shape, quality or level without a row.</summary>
    public static AttributeItemData? getStoneMainAttr(int shape, int quality, int level)
    {
        if (GStoneShapeConfig.getG(shape) is not { } shapeRow || GStoneQualityConfig.getG(quality) is not { } qualityRow || GStoneLevelConfig.getG(level) is not { } levelRow)
            return null;
        bool isAttack = shapeRow.type == _attackShape;
        return new AttributeItemData
        {
            tag = isAttack ? GAttributeType.Atk : GAttributeType.Hp,
            srcValue = MathF.Floor(qualityRow.mainAttributeRate * (isAttack ? levelRow.atk : levelRow.hp)),
        };
    }

    /// <summary>A secondary value on its way into a duel; one that no stone of that quality can have becomes the lowest.</summary>
    public static float getFixStoneSecondAttr(int quality, float val)
    {
        if (GStoneQualityConfig.getG(quality) is not { } row)
            return val;
        int top = CommonUtils.toHundredths(row.addRange[1]) * (quality < 3 ? 1 : quality < 5 ? 2 : 4);
        int value = CommonUtils.toHundredths(val);
        return value < CommonUtils.toHundredths(row.addRange[0]) || value > top ? row.addRange[0] : val;
    }

    public static int getStoneMaxLevel() => GStoneLevelConfig.getMaxLevel();

    /// <summary>The price of the next enhancement.</summary>
    public static SList<ResData> getStoneEnhanceResData(StoneData stone)
    {
        var costs = new SList<ResData>();
        if (GStoneLevelConfig.getG(stone.level) is not { } row)
            return costs;
        costs.addCost(EnumResId.gold, valueAt(row.enhanceGold, stone.quality, 1), EnumResType.gold);
        costs.addCost(EnumResId.normalStonePiece, valueAt(row.enhancePieceNum, stone.quality, 1), EnumResType.essence);
        costs.addCost(EnumResId.rareStonePiece, valueAt(row.enhancePieceNum, stone.quality, 2), EnumResType.essence);
        costs.addCost(EnumResId.bestStonePiece, valueAt(row.enhancePieceNum, stone.quality, 3), EnumResType.essence);
        return costs;
    }

    /// <summary>An entry of a table with a row for each quality; 0 where there is none.</summary>
    private static int valueAt(int[][] rows, int quality, int index) =>
        quality >= 1 && quality <= rows.Length && index < rows[quality - 1].Length ? rows[quality - 1][index] : 0;

    /// <summary>The badge: the stone may rise, and the player can pay for it.</summary>
    public static bool stoneCanEnhance(long serialID) =>
        getStoneDataBySerialId(serialID) is { } stone && GStoneQualityConfig.getG(stone.quality) is { } quality
        && stone.level < quality.maxEnhanceLevel && stone.level < UserSystemUtils.getStoneEnhanceLevelLimit()
        && ResUtils.isEnough(getStoneEnhanceResData(stone));

    public static void onStoneAdd(StoneData stone)
    {
        bag.stoneDict.add(stone.serialID, stone);
        if (stone.quality is GStoneQuality.璀璨 or GStoneQuality.辉煌)
            AchievementSystemUtils.updateAchievement(stone.quality == GStoneQuality.璀璨 ? GAchievementType.PurpleStone : GAchievementType.OrangeStone, [1]);
    }

    /// <summary>One enhancement; the price is paid already.</summary>
    public static void onStoneEnhance(StoneData stone)
    {
        if (stone.mainAttribute == null || GStoneQualityConfig.getG(stone.quality) is not { } quality
            || stone.level >= quality.maxEnhanceLevel || GStoneLevelConfig.getG(stone.level + 1) is not { } next)
            return;
        stone.level++;
        stone.mainAttribute.srcValue = MathF.Floor(quality.mainAttributeRate * (stone.mainAttribute.tag == GAttributeType.Hp ? next.hp : next.atk));
        AchievementSystemUtils.updateAchievement(GAchievementType.StrengthenStone, [1]);
        BIStoneStrengthenData.create(GStoneConfig.getG(stone.stoneCfgId)?.name ?? "", stone.quality, stone.shape, stone.level).sendAndDispose();
    }
}
