using Cronos;

namespace TarloEngine;

// Cron rules: six fields, seconds first, in the game's time zone.
public static partial class TimeUtils
{
    /// <summary>Reads a rule; a bad one raises the library's error.</summary>
    public static CronExpression createCronExpression(string text) => CronExpression.Parse(text, CronFormat.IncludeSeconds);

    /// <summary>The rule's first time after a given one, or −1.</summary>
    public static long getNextCronTime(CronExpression? cron, long ms)
    {
        try
        {
            DateTime? next = cron?.GetNextOccurrence(DateTimeOffset.FromUnixTimeMilliseconds(ms).UtcDateTime, curTimeZone);
            return next == null ? -1 : new DateTimeOffset(next.Value).ToUnixTimeMilliseconds();
        }
        catch (ArgumentException)
        {
            // A time that no calendar has.
            return -1;
        }
    }

    public static long getNextCronTime(string text, long ms) => getNextCronTime(createCronExpression(text), ms);
    public static long getNextCronTimeFromNow(CronExpression cron) => getNextCronTime(cron, DateControl.getTimeMillis());
    public static long getNextCronTimeFromNow(string text) => getNextCronTime(text, DateControl.getTimeMillis());

    public static DateData getNextCronDate(string text, DateData date)
    {
        var next = new DateData();
        next.initByTimeMillis(getNextCronTime(text, date.getTimeMillis()));
        return next;
    }

    /// <summary>The rule's last time up to a given one, or −1 if there is none within the last 32 days.</summary>
    public static long getPrevCronTime(CronExpression? cron, long ms)
    {
        long window = TarloSetting.cronExpressionPrevTime;
        for (int i = 0; i < TarloSetting.cronExpressionPrevTimeRound; i++, window *= 2)
        {
            long last = -1;
            for (long t = getNextCronTime(cron, ms - window); t != -1 && t <= ms; t = getNextCronTime(cron, t))
                last = t;
            if (last != -1)
                return last;
        }
        return -1;
    }

    public static long getPrevCronTime(string text, long ms) => getPrevCronTime(createCronExpression(text), ms);
}
