using System.Text;

namespace TarloEngine;

/// <summary>Conversions between dates, Unix milliseconds and texts, and the days of the game's time zone.</summary>
public static partial class TimeUtils
{
    public const long dayTime = 86400000;
    public const long hourTime = 3600000;
    public const long minuteTime = 60000;
    public const long secondTime = 1000;
    /// <summary>Date ticks of 100 nanoseconds in a millisecond.</summary>
    public const int timeScale = 10000;
    /// <summary>The Unix epoch in milliseconds since the year 1.</summary>
    public const long startTime = 62135596800000;

    /// <summary>Offset of the game's time zone from UTC in milliseconds; start-up replaces it by the zone's own.</summary>
    public static int zoneOffset = 28800000;
    /// <summary>The game's time zone.</summary>
    public static TimeZoneInfo curTimeZone = TimeZoneInfo.Utc;

    /// <summary>Unix milliseconds of a date whose clock reading is taken as UTC, whatever its zone.</summary>
    public static long getTimeMillisByDateTime(DateTime dateTime) => dateTime.Ticks / timeScale - startTime;

    public static long getTimeSecondsByDateTime(DateTime dateTime) => getTimeMillisByDateTime(dateTime) / 1000;

    public static DateTime strToDate(string text) => DateTime.Parse(text);

    /// <summary>The local date of a time in Unix milliseconds.</summary>
    public static DateTime convertDateTimeToInt(long ms) => DateTime.UnixEpoch.ToLocalTime().AddMilliseconds(ms);

    public static long zoneTimeToLocalTimne(long ms) => 0;

    public static long hourToMillisecond(int hour) => hour * (int)hourTime;
    public static long secondToMillisecond(int second) => second * (int)secondTime;
    public static long dayToMillisecond(int day) => day * (int)dayTime;

    // ---- days of the game's time zone ----

    /// <summary>The first midnight after a time.</summary>
    public static long getNextDailyTime(long now) => getNextDailyTime(now, zoneOffset);

    public static long getNextDailyTime(long now, int zoneOff) => dayTime * ((now + zoneOff) / dayTime + 1) - zoneOff;

    public static long getNextDailyTimeFromNow() => getNextDailyTime(DateControl.getTimeMillis());

    /// <summary>How many midnights lie between two times; negative if the end is the earlier one.</summary>
    public static int getDisBetweenDay(long start, long end) => (int)((getNextDailyTime(end) - getNextDailyTime(start)) / dayTime);

    public static bool isSameDay(long t1, long t2) => getDisBetweenDay(t1, t2) == 0;

    public static bool isSameZoneDay(long start, long end, int zoneOff) => getNextDailyTime(start, zoneOff) == getNextDailyTime(end, zoneOff);

    // ---- texts ----

    /// <summary>A duration as "02:05". With autoLength, minutes that are zero are left out; without needHour, hours are.</summary>
    public static string getTimeStringBySecond(int seconds, bool autoLength, bool needHour)
    {
        var builder = new StringBuilder(8);
        int minute = seconds % 3600 / 60;
        bool hasHour = needHour && seconds >= 3600;
        if (hasHour)
            writeField(builder, seconds / 3600, ':');
        if (!autoLength || minute > 0 || hasHour)
            writeField(builder, minute, ':');
        StringUtils.writeIntWei(builder, seconds % 60, autoLength && seconds < 10 ? 1 : 2);
        return builder.ToString();
    }

    public static string getTimeStringByMillis(long ms, bool autoLength, bool needHour, bool needMillis = false)
    {
        string text = getTimeStringBySecond((int)(ms / 1000), autoLength, needHour);
        if (!needMillis)
            return text;
        var builder = new StringBuilder(text).Append(':');
        StringUtils.writeIntWei(builder, (int)(ms % 1000), 3);
        return builder.ToString();
    }

    /// <summary>The duration, or from two days on the number of days.</summary>
    public static string getDayOrTimeStringByMillis(long ms, bool autoLength, bool needHour) => dayOrTime(ms, autoLength, needHour, "days");
    public static string getDayOrTimeStringByMillis2(long ms, bool autoLength, bool needHour) => dayOrTime(ms, autoLength, needHour, " days");

    /// <summary>Writes a time as its UTC date and, unless only the day is wanted, its clock reading.</summary>
    public static void writeTimeStr(StringBuilder builder, long ms, bool onlyDay = false) => writeDate(builder, DateTime.UnixEpoch.AddMilliseconds(ms), onlyDay);

    internal static void writeDate(StringBuilder builder, DateTime date, bool onlyDay)
    {
        builder.Append(date.Year).Append('-');
        writeField(builder, date.Month, '-');
        StringUtils.writeIntWei(builder, date.Day, 2);
        if (onlyDay)
            return;
        builder.Append(' ');
        writeField(builder, date.Hour, ':');
        writeField(builder, date.Minute, ':');
        StringUtils.writeIntWei(builder, date.Second, 2);
    }

    public static string getTimeStr(long ms, bool onlyDay = false)
    {
        var builder = new StringBuilder(20);
        writeTimeStr(builder, ms, onlyDay);
        return builder.ToString();
    }

    private static string dayOrTime(long ms, bool autoLength, bool needHour, string unit) =>
        ms / dayTime < 2 ? getTimeStringByMillis(ms, autoLength, needHour) : ms / dayTime + unit;

    private static void writeField(StringBuilder builder, int value, char end)
    {
        StringUtils.writeIntWei(builder, value, 2);
        builder.Append(end);
    }
}
