/*
 * Checks TimeExpression and the cron helpers by asking for the times before and after a given
 * moment. A rule is either a cron line or a type number with its value after a colon. The game's
 * zone is static, so each test case sets a fixed one, eight hours ahead of UTC, and puts the old
 * one back. As a result, -1 means that there is no such time.
 */
namespace Tarlo.Tests;

public sealed class TimeRuleTests : IDisposable
{
    /// <summary>
    /// 04:00 UTC is noon in the test's zone, the moment the daily rule names.
    /// </summary>
    private static readonly long _noon = time("2024-03-10 04:00:00");

    private readonly TimeZoneInfo _zone = TimeUtils.curTimeZone;

    public TimeRuleTests() => TimeUtils.curTimeZone = TimeZoneInfo.CreateCustomTimeZone("game", TimeSpan.FromHours(8), "game", "game");

    public void Dispose() => TimeUtils.curTimeZone = _zone;

    private static long time(string utc) => TimeUtils.getTimeMillisByDateTime(TimeUtils.strToDate(utc));

    /// <summary>
    /// "1:10" repeats every 10 seconds counted from last: with 1000 the times are 1000, 11000,
    /// 21000, 31000, so 25000 lies between 21000 and 31000. A moment that hits one exactly is its
    /// own previous time, never its next. Without a last time (-1) counting starts at from. "2:60"
    /// counts from its written start, 30000, hence 90000 and 150000.
    /// </summary>
    [Theory]
    [InlineData("1:10", 25000, 1000, 31000, 21000)]
    [InlineData("1:10", 21000, 1000, 31000, 21000)]
    [InlineData("1:10", 500, 1000, 1000, -9000)]
    [InlineData("1:10", 25000, -1, 35000, 25000)]
    [InlineData("2:60,1970-01-01 00:00:30", 100000, -1, 150000, 90000)]
    [InlineData("1:0", 25000, 1000, -1, -1)]
    [InlineData("", 25000, 1000, -1, -1)]
    public void PeriodsGoOnFromTheirStart(string rule, long from, long last, long next, long previous)
    {
        var expression = new TimeExpression(rule);
        Assert.Equal((next, previous), (expression.getNextTime(from, last), expression.getPrevTime(from, last)));
    }

    [Fact]
    public void CronRulesRunInTheGamesTimeZone()
    {
        const string daily = "0 0 12 * * ?";
        Assert.Equal(_noon, TimeUtils.getNextCronTime(daily, _noon - 1));
        Assert.Equal(_noon + TimeUtils.dayTime, TimeExpression.getNextTimeS(daily, _noon));
        // The previous time may be the moment itself, while the next one is always later: noon
        // gives noon here but tomorrow above.
        Assert.Equal((_noon, _noon - TimeUtils.dayTime), (TimeUtils.getPrevCronTime(daily, _noon), TimeUtils.getPrevCronTime(daily, _noon - 1)));
        // Once a month is found in the widest window, once a year isn't.
        Assert.Equal(time("2024-02-29 16:00:00"), TimeUtils.getPrevCronTime("0 0 0 1 * ?", time("2024-03-31 00:00:00")));
        Assert.Equal(-1, TimeUtils.getPrevCronTime("0 0 0 1 1 ?", _noon));
    }

    [Fact]
    public void ABadRuleIsReportedAndNeverComes()
    {
        using var log = new LogCapture { needError = false };
        Assert.Equal(-1, new TimeExpression("no rule").getNextTime(1));
        // A type that isn't supported logs an error and hands back the moment it was given, unlike
        // the unreadable rule, which gives -1.
        Assert.Equal(7, new TimeExpression("5:1").getPrevTime(7));
        Assert.Contains("cron表达式错误", log.errors[0]);
        Assert.Contains("不支持的时间表达式类型,5", log.errors[1]);
    }
}
