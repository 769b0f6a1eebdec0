using Tarlo.Toolkit;

namespace Tarlo.Tests;

public class EaseTests
{
    [Fact]
    public void EveryCurveLeadsFromStartToEndWithoutAJump()
    {
        for (int number = 1; number <= 31; number++)
        {
            EaseFunction ease = Ease.getEaseFunc(number);
            Assert.Equal(10, ease(0, 10, 5, 400), 2);
            Assert.Equal(15, ease(400, 10, 5, 400), 2);
            for (int t = 1; t <= 400; t++)
                Assert.True(MathF.Abs(ease(t, 0, 1, 400) - ease(t - 1, 0, 1, 400)) < 0.08f, $"curve {number} jumps at {t}");
        }
    }

    [Theory]
    [InlineData(2, 0.25f, 0.0625f)]
    [InlineData(6, 0.5f, 0.875f)]
    [InlineData(7, 0.25f, 0.0625f)]
    [InlineData(14, 0.5f, 0.29289f)]
    [InlineData(18, 0.5f, 0.96875f)]
    [InlineData(21, 0.5f, 0.86603f)]
    [InlineData(23, 0.5f, -0.015625f)]
    [InlineData(24, 0.1f, 1.25f)]
    [InlineData(27, 0.5f, 1.0877f)]
    [InlineData(28, 0.25f, -0.09968f)]
    [InlineData(30, 0.5f, 0.765625f)]
    [InlineData(29, 0.5f, 0.234375f)]
    [InlineData(99, 0.3f, 0.3f)]
    [InlineData(-1, 0.3f, 0.3f)]
    public void TheCurvesAreTheClassicOnes(int number, float progress, float value) =>
        Assert.Equal(value, Ease.getEaseFunc(number)(progress * 200, 0, 1, 200), 3);
}
