namespace TarloSystem;

/// <summary>What lies in an item.</summary>
public static class ItemUtils
{
    private const int _animaElementUnit = 1000;

    /// <summary>One of an element's anima; null when it has none.</summary>
    public static ResData? randomElementAnima(int elementType)
    {
        var ids = new SList<int>();
        GResConfig.getGDic().forEachValue(row =>
        {
            if (row.type == EnumResType.anima && row.param / _animaElementUnit == elementType)
                ids.add(row.key);
        });
        return ids.isEmpty() ? null : new ResData(ids.getRandom(), 1, EnumResType.anima);
    }

    /// <summary>A sprite as an egg of that element gives it; null when no such sprite can hatch.</summary>
    public static SpriteData? randomElementSprite(int elementType, int rare) => SpriteSystemUtils.createSpriteData(elementType, rare, null);

    /// <summary>A stone that fits the shape; null when there is no such kind.</summary>
    public static StoneData? randomShapeStone(int shape)
    {
        var ids = new SList<int>();
        GStoneConfig.getGDic().forEachValue(row =>
        {
            if (row.shape.Contains(shape))
                ids.add(row.id);
        });
        if (ids.isEmpty())
            return null;
        int id = ids.getRandom();
        return BagSystemUtils.createStoneData(id, shape, BagSystemUtils.randomQuality(row => row.itemWeight), 0);
    }

    internal static int getRandom(this SList<int> list) => list[MathUtils.randomInt(list.size())];
}
