/*
 * Checks timers and callbacks of TimeDriver by feeding it invented delays, so results follow from
 * sums of milliseconds and not from the clock. The driver is one instance for the whole process,
 * and what a test registers lives on until it has run or is cleared. Repeating callbacks are
 * therefore cleared by their handles before a test ends. The countdown at the end doesn't use the
 * driver; the test calls its seconds by hand.
 */
namespace Tarlo.Tests;

public class TimeDriverTests
{
    private readonly TimeDriver _driver = TimeDriver.instance;

    private void tick(params int[] delays)
    {
        foreach (int delay in delays)
            _driver.tick(delay);
    }

    [Fact]
    public void TimeOutRunsOnceWhenItsTimeHasPassed()
    {
        int runs = 0;
        _driver.setTimeOut(() => runs++, 100);
        // 80 of 100 ms have passed and nothing runs. The next 40 make 120 and fire it; the 400
        // after that find it gone.
        tick(40, 40);
        Assert.Equal(0, runs);
        tick(40, 400);
        Assert.Equal(1, runs);
    }

    [Fact]
    public void IntervalReportsThePassedTimeAndTheFixedOneCatchesUp()
    {
        var cut = new List<int>();
        int steady = 0;
        int a = _driver.setInterval(cut.Add, 100);
        int b = _driver.setIntervalFixed(() => steady++, 100);
        // One long tick gives one call to each. The plain interval reports 250 and starts from
        // zero, while the fixed one keeps the 150 it hasn't used.
        tick(250);
        Assert.Equal(1, steady);
        // With 1 ms the fixed one stands at 151 and fires, leaving 51; 48 more make 99, one short
        // of the next call.
        tick(1, 48);
        Assert.Equal(2, steady);
        tick(1);
        Assert.Equal(3, steady);
        tick(50);
        // Since its first call the plain interval has seen 1 + 48 + 1 + 50 = 100 ms, which it
        // reports.
        Assert.Equal([250, 100], cut);
        _driver.clearInterval(a);
        _driver.clearInterval(b);
    }

    [Fact]
    public void PausedResetAndFinishedTimeOuts()
    {
        int runs = 0;
        int handle = _driver.setTimeOut(() => runs++, 100);
        tick(60);
        _driver.pauseTimeEx(handle, true);
        // Paused time doesn't count: the timer stays at 60, and the 39 after the pause bring it to
        // 99.
        tick(500);
        _driver.pauseTimeEx(handle, false);
        tick(39);
        Assert.Equal(0, runs);
        // Starts the count anew with 50 ms, so 49 aren't enough although 99 had passed before.
        _driver.resetTimeEx(handle, 50);
        tick(49);
        Assert.Equal(0, runs);
        // Runs the callback at once instead of waiting; the second call and the later tick find
        // nothing left to run.
        _driver.finishTimeOut(handle);
        _driver.finishTimeOut(handle);
        tick(100);
        Assert.Equal(1, runs);
    }

    [Fact]
    public void CallbacksMayCancelAndRegisterWhileTheyRun()
    {
        // Each callback cancels all others and registers new ones, enough for the table to grow: exactly one may run in a pass.
        var handles = new List<int>();
        int ran = 0, added = 0;
        for (int i = 0; i < 20; i++)
        {
            int own = i;
            handles.Add(_driver.setFrame(_ =>
            {
                ran++;
                // Only the first 20 handles are cancelled, those of the callbacks in this pass;
                // own spares the one that is running.
                for (int j = 0; j < 20; j++)
                    if (j != own)
                        _driver.clearFrame(handles[j]);
                for (int j = 0; j < 40; j++)
                    handles.Add(_driver.setFrame(_ => added++));
            }));
        }
        tick(16);
        // Whichever runs first cancels the other 19, and the 40 it registers must not join the
        // pass under way.
        Assert.Equal((1, 0), (ran, added));
        // Clears 60 handles, 19 of them for the second time, which must do no harm.
        handles.ForEach(_driver.clearFrame);
        tick(16);
        Assert.Equal((1, 0), (ran, added));
    }

    [Fact]
    public void ACallMadeByADeferredCallWaitsForTheNextTick()
    {
        var order = new List<int>();
        _driver.callLater(() =>
        {
            order.Add(1);
            _driver.callLater(() => order.Add(3));
        });
        _driver.callLater(() => order.Add(2));
        tick(1);
        Assert.Equal([1, 2], order);
        tick(1);
        Assert.Equal([1, 2, 3], order);
    }

    [Fact]
    public void AFailingCallbackIsLoggedAndTheOthersRun()
    {
        int ran = 0;
        var terminal = new StringWriter();
        using var framework = new RunningFramework(errors: terminal);
        // Registered before the counting one, so the exception comes while b is still to run.
        int a = _driver.setUpdate(() => throw new InvalidOperationException("boom"));
        int b = _driver.setUpdate(() => ran++);
        _driver.update();
        _driver.clearUpdate(a);
        _driver.clearUpdate(b);
        Assert.Equal(1, ran);
        Assert.Contains("boom", Assert.Single(framework.log.errors));
        // Splitting gives one part more than there are matches. Without the first part, a single
        // one left means "boom" was printed exactly once.
        Assert.Single(terminal.ToString().Split("boom")[1..]);
    }

    [Fact]
    public void MisuseIsRefused()
    {
        using var log = new LogCapture { needError = false };
        // A time of 0 or less is refused with an error and the handle -1; clearing -1 is an error
        // too, which makes three.
        Assert.Equal(-1, _driver.setTimeOut(() => { }, 0));
        Assert.Equal(-1, _driver.setIntervalFixed(() => { }, -5));
        _driver.clearTimeOut(-1);
        Assert.Equal(3, log.errors.Count);
        Assert.Contains("传入的时间间隔<=0,0", log.errors[0]);
    }

    [Fact]
    public void ACountdownStopsWhenItHasRunOut()
    {
        int runs = 0;
        var affair = new AffairTimeOut(() => runs++, 3);
        affair.start();
        // Two seconds more than the countdown has, so a second run of the callback would show.
        for (int i = 0; i < 5; i++)
            affair.onSecond();
        Assert.Equal((1, false), (runs, affair.isRunning()));
    }
}
