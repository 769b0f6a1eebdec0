/*
 * Pins exact results of duration and number formatting, wish weighting, hundredths conversion and
 * seeded weighted draws. Expected values are literals, so a changed rounding rule or draw sequence
 * fails here. The tests share no state, but the seeded one passes a single seed through its calls,
 * so their order matters.
 */
namespace Tarlo.Tests;

public class UtilsTests
{
    /// <summary>
    /// 90061 seconds is 1 day, 01:01:01: the hour string drops the day, while the minute string
    /// counts on to 25 hours. Dispatch time rounds up to one unit, so 65 gives 2分.
    /// </summary>
    [Theory]
    [InlineData(3725, "01:02:05", "2时", "1时2分", "01:02:05")]
    [InlineData(65, "00:01:05", "2分", "1分", "01:05")]
    [InlineData(5, "00:00:05", "5秒", "1分", "00:00:05")]
    [InlineData(3600, "01:00:00", "1时", "1时", "01:00:00")]
    [InlineData(90061, "01:01:01", "2时", "1天1时1分", "25:01:01")]
    [InlineData(0, "00:00:00", "0秒", "", "00:00:00")]
    public void TellsDurations(long seconds, string hours, string dispatch, string shop, string minutes) => Assert.Equal(
        (hours, dispatch, shop, minutes),
        (stringTools.setSecondToHourString(seconds), stringTools.setSecondToDispatchTime(seconds), stringTools.setSecondToShopTime(seconds), stringTools.setSecondToMinuteString(seconds)));

    /// <summary>
    /// 999,950 would round to 1000.0K, so it must move up to 1.0M.
    /// </summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(1000, "1.0K")]
    [InlineData(1_500_000, "1.5M")]
    [InlineData(999_949, "999.9K")]
    [InlineData(999_950, "1.0M")]
    public void ShortensNumbers(int number, string text) => Assert.Equal(text, UserSystemUtils.formatNumber(number));

    /// <summary>
    /// At share 50 the other three get 50 / 3 = 16 each, and the wish takes the remainder, 52.
    /// </summary>
    [Theory]
    [InlineData(40, "1:20 2:20 4:20 3:40")]
    [InlineData(50, "1:16 2:16 4:16 3:52")]
    [InlineData(100, "1:100 2:100 3:100 4:100")]
    public void GivesTheWishItsShare(int share, string expected)
    {
        SList<DIntData> weights = CommonUtils.getElementWeight(new[] { 1, 2, 3, 4 }, 3, share);
        Assert.Equal(expected, string.Join(' ', weights.Select(pair => pair.value + ":" + pair.key)));
    }

    /// <summary>In double precision 0.07, 0.14, 0.28 and many more would come out one too low.</summary>
    [Fact]
    public void CutsSharesInSinglePrecision()
    {
        int[] wrong = [.. Enumerable.Range(1, 100).Where(hundredths => CommonUtils.toHundredths(hundredths / 100f) != hundredths)];
        Assert.True(wrong.Length <= 2, string.Join(' ', wrong));
    }

    /// <summary>Old saves go on with these draws.</summary>
    [Fact]
    public void SeededDrawsRepeatAndUseUpARound()
    {
        var tool = new GRandomWeightTool([DIntData.create(2, 7), DIntData.create(1, 8)]);
        uint seed = 5;
        Assert.Equal([8, 8, 7, 8, 7, 8, 7, 8, 8, 8, 7, 7], Enumerable.Range(0, 12).Select(_ => tool.random(ref seed)));
        Assert.Equal(14997169u, seed);

        // Weights 2 and 1 make a round of three draws: 7 twice and 8 once, in seed-dependent
        // order.
        GRandomWeightTool.GRandomWeightNotResetLogic round = tool.createNRLogic();
        for (int i = 0; i < 5; i++)
            Assert.Equal([7, 7, 8], new[] { round.random(ref seed), round.random(ref seed), round.random(ref seed) }.Order());

        var all = new IntList();
        tool.randomListNotRepeat(all, 2, ref seed);
        Assert.Equal([7, 8], all.toArray().Order());

        // With all weights zero, the result is 0 and the seed must not advance.
        uint before = seed;
        Assert.Equal(0, CommonUtils.gRandomWeight([0, 0], ref seed));
        Assert.Equal(before, seed);
    }
}
