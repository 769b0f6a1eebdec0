/*
 * Groups the ids of the sprite rows by likeElement; onInit rebuilds the shared map from
 * GSpriteInfoConfig.
 */
namespace TarloData;

/// <summary>The species of each element.</summary>
public class GSpriteInfoConfigEx : IConfigEx
{
    /// <summary>Element to its species' ids.</summary>
    public static readonly SMap<int, SList<int>> elfSameElementDict = new();

    public void onInit()
    {
        // Without the clear, a second run would append each id again.
        elfSameElementDict.clear();
        GSpriteInfoConfig.getGDic()?.forEachValue(row =>
        {
            if (!elfSameElementDict.tryGetValue(row.likeElement, out var ids))
                elfSameElementDict.put(row.likeElement, ids = new SList<int>());
            ids.add(row.id);
        });
    }
}
