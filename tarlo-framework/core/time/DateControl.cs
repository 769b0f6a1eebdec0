namespace TarloEngine;

/// <summary>The game clock.</summary>
public static class DateControl
{
    /// <summary>Game time in Unix milliseconds.</summary>
    public static long getTimeMillis() => TimeUtils.getTimeMillisByDateTime(DateTime.UtcNow);
    public static DateData getNow()
    {
        var date = new DateData();
        date.initByDateTime(DateTime.Now);
        return date;
    }
    public static long getTimeSeconds() => getTimeMillis() / 1000;
}
