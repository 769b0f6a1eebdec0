using TarloData;
using TarloSystem;

namespace Tarlo.Packer.Tables;

/// <summary>A ware is sold at every shop level from its first to its last: those between the given ones go in a straight line.</summary>
public static class WareLevels
{
    private const int _least = 1, _most = 2;

    public static void fill(Table wares)
    {
        foreach (var (row, _) in wares.rows)
            if (row is GShopWaresConfig ware && Array.TrueForAll(ware.levelInfoArr, info => info.Length > _most))
                ware.levelInfoArr = [.. ware.levelInfoArr.Take(1), .. ware.levelInfoArr.Zip(ware.levelInfoArr.Skip(1), between).SelectMany(rows => rows)];
    }

    /// <summary>The levels after the first of two, up to the second.</summary>
    private static IEnumerable<float[]> between(float[] from, float[] to)
    {
        for (float level = from[0] + ShopSystemUtils.LEVEL_STEP; level < to[0]; level += ShopSystemUtils.LEVEL_STEP)
        {
            float[] info = (float[])Curve.between(from, to, (level - from[0]) / (to[0] - from[0]));
            (info[_least], info[_most]) = (MathF.Round(info[_least]), MathF.Round(info[_most]));
            yield return info;
        }
        yield return to;
    }
}
