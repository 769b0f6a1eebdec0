/*
 * Moves a started framework frame by frame on a headless machine and checks what a frame runs, how
 * daily and server time are kept, and how the exit proceeds. Tests hook into the static
 * TimeDriver, ThreadControl, DateControl and SystemControl, move the host with frame or run, and
 * compare the calls they recorded. RunningFramework has already done one frame when a test begins.
 * Tests that set the static time address put it back themselves, because disposing the framework
 * doesn't.
 */
using Tarlo.Host;

namespace Tarlo.Tests;

public class FrameLoopTests
{
    [Fact]
    public void AFrameWithoutPassedTimeRunsOnlyUpdates()
    {
        using var run = new RunningFramework();
        var calls = new List<string>();
        TimeDriver.instance.setFrame(delay => calls.Add("frame " + delay));
        TimeDriver.instance.setUpdate(() => calls.Add("update"));
        ThreadControl.addAssistFunc(() => ThreadControl.addMainFunc(() => calls.Add("main")));
        // Once the worker is done, "main" is already queued. Its absence after frame(0) is
        // therefore due to the frame and not to a slow thread.
        ThreadControl.waitForWorkers(10000);
        run.host.frame(0);
        Assert.Equal(["update"], calls);
        run.host.frame(16);
        // Within a frame that has passed time the order is frame callbacks, updates, then actions
        // posted by workers. The first "update" is from the frame with 0.
        Assert.Equal(["update", "frame 16", "update", "main"], calls);
    }

    [Fact]
    public void TheDayEndsAtMidnightOfTheGamesZone()
    {
        using var run = new RunningFramework(new DateTime(2026, 3, 1, 15, 59, 59));
        // The game's midnight falls at 16:00 on the machine's clock; the start lies one second
        // before it.
        long midnight = TimeUtils.getTimeMillisByDateTime(new DateTime(2026, 3, 1, 16, 0, 0));
        Assert.Equal(midnight, DateControl.getNextDailyTime());
        // Two seconds carry the clock over midnight, so the next daily time has to move on by
        // exactly one day.
        run.host.run(2000);
        Assert.Equal(midnight + TimeUtils.dayTime, DateControl.getNextDailyTime());
        Assert.False(TimeUtils.isSameDay(midnight - 1, midnight));
    }

    [Fact]
    public void TheServerTimeIsTheLocalClockUntilARealAnswerComes()
    {
        using var run = new RunningFramework(new DateTime(2026, 3, 1, 12, 0, 0));
        long hourAgo = DateControl.getTimeMillis() - TimeUtils.hourTime;
        // One entry is taken per request: a failed connection, an answer that isn't JSON, a time
        // of 0, and finally a usable time beside a field that is ignored. The first three all
        // count as failures.
        var answers = new Queue<Action<Action<string>, Action<string?>>>([
            (_, fail) => fail("offline"),
            (answer, _) => answer("rubbish"),
            (answer, _) => answer("{\"t\":0}"),
            (answer, _) => answer($"{{\"x\":1,\"t\":{hourAgo}}}"),
        ]);
        DateControl.requestFunc = (_, _, answer, fail) => answers.Dequeue()(answer, fail);
        for (int failures = 1; failures <= 3; failures++)
        {
            int done = 0, failed = 0;
            DateControl.syncServerTime(_ => done++, _ => failed++);
            // Each failure reaches only the second callback and logs one more error, so the error
            // count equals the number of the round.
            Assert.Equal((0, 1, failures), (done, failed, run.log.errors.Count));
            Assert.Equal(DateControl.getTimeMillis(), DateControl.getServerTimeMillis());
        }
        long reported = 0;
        DateControl.syncServerTime(time => reported = time, null);
        // No frame runs after the answer, so the server time is still exactly the reported hour
        // ago and has replaced the local clock.
        Assert.Equal((hourAgo, hourAgo), (reported, DateControl.getServerTimeMillis()));
        Assert.Equal(TimeUtils.getNextDailyTime(hourAgo), DateControl.getServerNextDailyTime());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyTheGamesOwnTimeServiceMayFailWithoutAnybodyNoticing(bool isOwn)
    {
        using var run = new RunningFramework();
        int done = 0, failed = 0;
        (TarloGlobal.timeUrlPath, TarloGlobal.isTimeOwn) = ("http://time", isOwn);
        DateControl.requestFunc = (_, _, _, fail) => fail("offline");
        DateControl.syncServerTime(_ => done++, _ => failed++);
        // With the game's own service a failure is reported as done and the address is cleared.
        // With a foreign one the failure callback runs and the address stays.
        Assert.Equal(isOwn ? (1, 0, "") : (0, 1, "http://time"), (done, failed, TarloGlobal.timeUrlPath));
        (TarloGlobal.timeUrlPath, TarloGlobal.isTimeOwn) = ("", false);
    }

    [Fact]
    public void TheTimeServiceIsAskedEveryTwoSecondsAndNeverTwiceAtOnce()
    {
        using var run = new RunningFramework();
        var waiting = new List<Action<string?>>();
        // The failure callback is only stored, which keeps the request open until the test answers
        // it.
        DateControl.requestFunc = (_, _, _, fail) => waiting.Add(fail);
        TarloGlobal.timeUrlPath = "http://time";
        try
        {
            // Five seconds leave room for more than one request at a two-second pace; the open one
            // holds the others back.
            run.host.run(5000);
            Assert.Single(waiting);
            waiting[0]("offline");
            // Just over one pace after the failure, so exactly one further request fits in.
            run.host.run(2100);
            Assert.Equal(2, waiting.Count);
        }
        finally
        {
            TarloGlobal.timeUrlPath = "";
        }
    }

    [Fact]
    public void TheExitRunsOnceWithEverythingStillWorking()
    {
        var steps = new List<string>();
        var run = new RunningFramework(exitRun: () => steps.Add("application"));
        // Subscribed first, so the next subscriber runs only if this exception is caught for each
        // one separately.
        SystemControl.applicationQuitFunc += () => throw new InvalidOperationException("broken subscriber");
        SystemControl.applicationQuitFunc += () =>
        {
            steps.Add("quit");
            // Work queued during the quit notice still has to run, and so does the main-thread
            // report which that work posts in turn.
            ThreadControl.addAssistFunc(() =>
            {
                steps.Add("last save");
                ThreadControl.addMainFunc(() => steps.Add("its report"));
            });
        };
        var asking = new Thread(TarloSetup.exit);
        asking.Start();
        asking.Join();
        // Asked from another thread, exit does nothing there; the steps come with the next frame
        // of the main thread.
        Assert.Empty(steps);
        run.host.frame();
        // A second frame after the end must not run the exit again.
        run.host.frame();
        Assert.Equal(["quit", "application", "last save", "its report"], steps);
        Assert.True(run.host.machine.ended);
        Assert.Single(run.log.lines, line => line.text == "tarlo exit");
        run.Dispose();
    }

    [Fact]
    public void AClosedWindowTakesTheSameWay()
    {
        var steps = new List<string>();
        using var run = new RunningFramework(exitRun: () => steps.Add("application"));
        SystemControl.applicationQuitFunc += () => ThreadControl.addIOFunc(() => steps.Add("last save"));
        run.host.machine.end();
        // The save runs on an IO thread, so the test asks for both steps but not for their order.
        Assert.Equal(2, steps.Count);
        Assert.Contains("last save", steps);
    }

    [Fact]
    public void ANetworkChangeIsToldOnce()
    {
        using var run = new RunningFramework();
        int changes = 0;
        SystemControl.netChangeFunc += () => changes++;
        run.host.machine.facts.reachability = Reachability.CarrierData;
        // Several frames see the new state, but only the change itself may raise the event.
        run.host.run(100);
        Assert.Equal((1, false, true), (changes, SystemControl.isNetWifiOpen(), SystemControl.isNetFlowOpen()));
    }
}
