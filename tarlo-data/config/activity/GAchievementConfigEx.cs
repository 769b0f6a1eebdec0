/*
 * Builds two lookups from the achievement tables: rows grouped by type, and the page key for an
 * achievement id. onInit empties both first, so it can run again without doubling rows, and it
 * needs the tables loaded, since a null one adds nothing.
 */
namespace TarloData;

/// <summary>Achievements by what they count, and the page of each.</summary>
public class GAchievementConfigEx : IConfigEx
{
    public static readonly SMap<int, SList<GAchievementConfig>> typeGroupDict = new();
    public static readonly SMap<int, int> idPageDict = new();

    public void onInit()
    {
        typeGroupDict.clear();
        idPageDict.clear();
        GAchievementConfig.getGDic()?.forEachValue(row =>
        {
            // The first row of a type creates its group; later ones join it.
            if (typeGroupDict.get(row.type) is not { } group)
                typeGroupDict.put(row.type, group = new SList<GAchievementConfig>());
            group.add(row);
        });
        GAchievementTabConfig.getGDic()?.forEachValue(page =>
        {
            foreach (int id in page.achievementId)
                idPageDict.put(id, page.key);
        });
    }
}
