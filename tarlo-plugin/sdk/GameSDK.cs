using System.Globalization;
using Tarlo.Host;

namespace TarloPlugin;

/// <summary>Adds to every event when the game was installed and how many days ago that was.</summary>
public static class GameSDK
{
    private const string _installTimeKey = "__sdk_insTime";
    private const int _daySeconds = 86400;
    /// <summary>Days begin at midnight in UTC+8.</summary>
    private const int _zoneSeconds = 28800;

    /// <summary>Where the events go; tests put their own here.</summary>
    public static NativeSDK nativeSDK = new DefaultSDK();

    /// <summary>Unix seconds of the first start; 0 until known.</summary>
    public static int installTime { get; private set; }

    private static long now => new DateTimeOffset(Machine.current.clock.utcNow).ToUnixTimeSeconds();

    public static void initSDK(string appid, string channel, Dictionary<string, string> args)
    {
        ensureInstallTime();
        nativeSDK.initSDK(appid, channel, args);
        sendEvent("launch", null);
    }

    public static void ensureInstallTime()
    {
        installTime = Machine.current.preferences.getInt(_installTimeKey);
        if (installTime < 1)
            Machine.current.preferences.setInt(_installTimeKey, installTime = (int)now);
    }

    /// <summary>Calendar days since the first start.</summary>
    public static int getInstallDays() => (int)(day(now) - day(installTime));

    private static long day(long seconds) => (seconds + _zoneSeconds) / _daySeconds;

    public static void sendEvent(string name, Dictionary<string, string>? attributes)
    {
        attributes ??= [];
        attributes["_insTime"] = installTime.ToString(CultureInfo.InvariantCulture);
        attributes["_insDays"] = getInstallDays().ToString(CultureInfo.InvariantCulture);
        nativeSDK.sendAliEvent(name, attributes);
    }
}
