using System.Globalization;

namespace TarloGame;

/// <summary>What every report tells about the player, once there is a save.</summary>
internal static class PlayerReport
{
    public static void addTo(UrlBuilder builder) => add(builder.put, isNew => isNew ? "true" : "false");

    public static void addTo(Dictionary<string, string> dictionary) => add((key, value) => dictionary[key] = value, isNew => isNew.ToString());

    private static void add(Action<string, string> put, Func<bool, string> flag)
    {
        if (GPlayer.data is not { } data)
            return;
        number("_gLevel", data.user.adventureLevelData.level);
        number("_gTower", data.adventure.towerLayer);
        number("_gAdCount", data.user.adData.recordData.totalCount);
        number("_gDayAdCount", data.user.adData.recordData.dayCount);
        put("_gIsNewPlayer", flag(GameOfflineControl.isNewPlayer));

        void number(string key, int value) => put(key, value.ToString(CultureInfo.InvariantCulture));
    }
}
