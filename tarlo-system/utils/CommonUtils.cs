using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloSystem;

/// <summary>Weighted draws and small helpers that several systems and screens share.</summary>
public static class CommonUtils
{
    private const int _whole = 100;

    /// <summary>Draws from rows [value, weight].</summary>
    public static int randomWeight(int[][] rows) => new RandomWeightTool(Array.ConvertAll(rows, row => DIntData.create(row[1], row[0]))).random();

    public static int randomWeight(SList<DIntData> pairs) => new RandomWeightTool(pairs.toArray()).random();

    /// <summary>Draws an index by weight with the caller's seed.</summary>
    public static int gRandomWeight(int[] weights, ref uint seed)
    {
        var pairs = new DIntData[weights.Length];
        for (int i = 0; i < pairs.Length; i++)
            pairs[i] = DIntData.create(weights[i], i);
        return new GRandomWeightTool(pairs).random(ref seed);
    }

    /// <summary>Weights on a scale of 100: the special id gets its share, the others part the rest.</summary>
    public static SList<DIntData> getElementWeight(SList<int> ids, int specialId, int specialWeight)
    {
        var pairs = new SList<DIntData>(ids.size());
        if (ids.size() == 1 || specialWeight > 99 || !ids.contains(specialId))
        {
            foreach (int id in ids)
                pairs.add(DIntData.create(_whole, id));
            return pairs;
        }
        int others = ids.size() - 1, weight = (_whole - specialWeight) / others;
        foreach (int id in ids)
            if (id != specialId)
                pairs.add(DIntData.create(weight, id));
        pairs.add(DIntData.create(_whole - weight * others, specialId));
        return pairs;
    }

    public static SList<DIntData> getElementWeight(int[] ids, int specialId, int specialWeight)
    {
        var list = new SList<int>(ids.Length);
        list.addArr(ids);
        return getElementWeight(list, specialId, specialWeight);
    }

    /// <summary>
    /// A share in hundredths, cut to a whole number. The product must be made in single precision:
    /// in double precision half of all shares come out one too low.
    /// </summary>
    public static int toHundredths(float share) => (int)MathF.Floor(share * 100f);

    /// <summary>0.25 is "25%"; halves are rounded up.</summary>
    public static string toPercent(float share) => (int)MathF.Round(share * 100f, MidpointRounding.AwayFromZero) + "%";

    /// <summary>The midnight at which the day of this time began.</summary>
    public static long getDayStartTime(long time) => TimeUtils.getNextDailyTime(time) - TimeUtils.dayTime;

    public static void copyTxt(string? text)
    {
        if (!string.IsNullOrEmpty(text))
            Machine.current.window.setClipboard(text);
    }

    /// <summary>Makes a text's outline slightly see-through.</summary>
    public static void strokeColor(TextField text) => text.strokeColor = text.strokeColor & 0xFFFFFF00 | 204;

    public static void changeUISaturation(UIObject target, float saturation) => target.saturation = saturation;
}
