using Cronos;

namespace TarloEngine;

/// <summary>
/// A rule for times that come again: "1:60" is every 60 seconds from the last time, "2:60,2020-01-01" every 60 seconds counted from
/// a date, and a text without a colon is a cron rule.
/// </summary>
public class TimeExpression
{
    public const int None = 0;
    public const int SecondTimeOut = 1;
    public const int SecondRound = 2;
    public const int Cron = 9;

    private readonly int _type = None;
    /// <summary>The period in seconds.</summary>
    private readonly int _arg;
    /// <summary>The date that a round counts from, in seconds.</summary>
    private readonly int _arg2;
    private readonly CronExpression? _cron;

    public TimeExpression(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return;
        int colon = text.IndexOf(':');
        if (colon == -1)
        {
            _type = Cron;
            _cron = readCron(text);
            return;
        }
        _type = int.Parse(text[..colon]);
        string rest = text[(colon + 1)..];
        if (_type == SecondTimeOut)
            _arg = int.Parse(rest);
        if (_type == SecondRound)
        {
            string[] parts = rest.Split(',', 2);
            _arg = int.Parse(parts[0]);
            _arg2 = (int)TimeUtils.getTimeSecondsByDateTime(TimeUtils.strToDate(parts[1]));
        }
    }

    public bool isEmpty() => _type == None;

    /// <summary>The first time after a given one; −1 if there is none.</summary>
    public long getNextTime(long from, long lastTime = -1) => _type == Cron ? TimeUtils.getNextCronTime(_cron, from) : getRoundTime(from, lastTime, 1);
    public long getNextTime() => getNextTime(DateControl.getTimeMillis());

    /// <summary>The last time up to a given one; −1 if there is none.</summary>
    public long getPrevTime(long from, long lastTime = -1) => _type == Cron ? TimeUtils.getPrevCronTime(_cron, from) : getRoundTime(from, lastTime, 0);
    public long getPrevTime() => getPrevTime(DateControl.getTimeMillis());

    public static long getNextTimeS(string text, long time) => new TimeExpression(text).getNextTime(time);
    public static long getNextTimeS(string text) => new TimeExpression(text).getNextTime();

    private long getRoundTime(long from, long lastTime, int further)
    {
        if (_type is not (None or SecondTimeOut or SecondRound))
        {
            Ctrl.throwError("不支持的时间表达式类型", _type);
            return from;
        }
        // Without a period nothing ever comes again.
        if (_type == None || _arg < 1)
            return -1;
        long start = _type == SecondRound ? _arg2 * 1000L : lastTime < 1 ? from : lastTime;
        long period = _arg * 1000L;
        long rounds = (from - start) / period;
        if (start + rounds * period > from)
            rounds--;
        return start + (rounds + further) * period;
    }

    private static CronExpression? readCron(string text)
    {
        try
        {
            return TimeUtils.createCronExpression(text);
        }
        catch (CronFormatException e)
        {
            Ctrl.throwError("cron表达式错误", e);
            return null;
        }
    }
}
