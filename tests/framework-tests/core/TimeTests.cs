/*
 * Checks how durations and dates become text, how the next daily moment is found, and how counters
 * measure passing time. The first two tests compare plain values. The last needs a running
 * framework, because its counters move with the host's frames.
 */
namespace Tarlo.Tests;

public class TimeTests
{
    /// <summary>
    /// Without needHour the hours are dropped, not turned into minutes: 3905 seconds are 1:05:05
    /// and give "05:05". With autoLength empty leading parts vanish even if hours are wanted, and a
    /// lone 5 gets no zero in front.
    /// </summary>
    [Theory]
    [InlineData(3725, false, true, "01:02:05")]
    [InlineData(3905, false, false, "05:05")]
    [InlineData(125, false, false, "02:05")]
    [InlineData(3605, true, true, "01:00:05")]
    [InlineData(65, true, true, "01:05")]
    [InlineData(15, true, false, "15")]
    [InlineData(5, true, false, "5")]
    public void DurationsAsText(int seconds, bool autoLength, bool needHour, string text) =>
        Assert.Equal(text, TimeUtils.getTimeStringBySecond(seconds, autoLength, needHour));

    [Fact]
    public void DatesAndDays()
    {
        Assert.Equal("01:01:001", TimeUtils.getTimeStringByMillis(61001, false, false, true));
        Assert.Equal("2days", TimeUtils.getDayOrTimeStringByMillis(172800000, false, true));
        // With an offset of eight hours the day changes at 16:00 UTC, 57600000. Asked at exactly
        // that moment, the answer is one day later, 144000000.
        Assert.Equal(57600000, TimeUtils.getNextDailyTime(0, 28800000));
        Assert.Equal(144000000, TimeUtils.getNextDailyTime(57600000, 28800000));
        DateData date = DateData.createByTimeSeconds(86400);
        Assert.Equal("1970-01-02 00:00:00", date.ToString());
        var other = new DateData();
        other.copy(date);
        // Moves only date; other has to keep its own values for the checks below.
        date.addTime(3600);
        Assert.Equal((2, 0, 1), (other.getDay(), other.getHour(), date.getHour()));
        Assert.True(other.before(date));
    }

    [Fact]
    public void PassingTimeIsCountedCutAndPaused()
    {
        using var run = new RunningFramework();
        TimePassData pass = TimePassData.create(1000);
        SecondPassData seconds = new();
        seconds.init(100);
        run.host.run(700);
        pass.pause(true);
        // Started with 100 ms, the counter stands at 800 and gives no full second. After the next
        // 700 it is at 1500 and gives 1.
        Assert.Equal(0, seconds.getTimePass());
        run.host.run(700);
        pass.pause(false);
        Assert.Equal(1, seconds.getTimePass());
        // Only the first run counts, about 700 ms; with the paused one it would have reached the
        // limit of 1000.
        Assert.InRange(pass.getTimePass(), 1, 999);
        run.host.run(2000);
        // The passed time is cut at the limit, and nothing is left of it.
        Assert.Equal((1000, true, 0), (pass.getTimePass(), pass.isOver(), pass.getLastTime()));
        pass.clear();
        Assert.Equal((true, false), (pass.isNone(), pass.isOver()));
    }
}
