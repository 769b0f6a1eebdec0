using Tarlo.Host;

namespace Tarlo.Tests;

public class TweenTests
{
    private readonly FloatTweenFactory _tweens = new();

    [Fact]
    public void StepsWithTheFramesAndEndsExactlyOnTheEndValue()
    {
        var steps = new List<float>();
        int over = 0;
        int index = _tweens.create(0, 10, 250, steps.Add, () => over++, EaseType.Linear);
        for (int i = 0; i < 4; i++)
            _tweens.tick(100);
        Assert.Equal([4, 8, 10], steps);
        Assert.Equal(1, over);
        _tweens.kill(index);
        _tweens.kill(0);
        Assert.Equal(index + 1, _tweens.create(0, 1, 10, null, null, 99));
    }

    [Fact]
    public void TheSetterMayStopItsOwnTweenAndStartAnother()
    {
        var log = new List<string>();
        int first = 0;
        first = _tweens.create(0, 1, 10, _ =>
        {
            _tweens.kill(first);
            _tweens.create(5, 6, 100, value => log.Add("other " + value), null, EaseType.Linear);
        }, () => log.Add("over"), EaseType.Linear);
        _tweens.tick(20);
        Assert.Empty(log);
        _tweens.tick(50);
        Assert.Equal(["other 5.5"], log);
    }

    [Fact]
    public void ASetterThatThrowsEndsItsOwnTweenOnly()
    {
        using var log = new LogCapture { needError = false };
        var ends = new List<string>();
        _tweens.create(0, 1, 50, _ => throw new InvalidOperationException("on purpose"), () => ends.Add("broken"), EaseType.Linear);
        _tweens.create(0, 1, 50, null, () => ends.Add("whole"), EaseType.Linear);
        for (int i = 0; i < 3; i++)
            _tweens.tick(20);
        Assert.Equal(["broken", "whole"], ends);
        Assert.Single(log.errors);
    }

    [Fact]
    public void ALoopingTweenGoesBackAndForthUntilItIsKilled()
    {
        var points = new List<float>();
        var tween = new Vector2TweenFactory();
        TweenBase<Vector2> loop = tween.createTween(Vector2.zero, new Vector2(2, 4), 20, p => points.Add(p.y), null, EaseType.Linear);
        loop.setRecycle(true);
        for (int i = 0; i < 6; i++)
            tween.tick(10);
        tween.kill(loop.index);
        tween.tick(10);
        Assert.Equal([2, 4, 2, 0, 2, 4], points);
    }
}
