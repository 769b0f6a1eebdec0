namespace TarloEngine;

/// <summary>The game clock.</summary>
public static class DateControl
{
    /// <summary>Game time in Unix milliseconds.</summary>
    public static long getTimeMillis() => TimeUtils.getTimeMillisByDateTime(DateTime.UtcNow);
    public static long getTimeSeconds() => getTimeMillis() / 1000;
}
