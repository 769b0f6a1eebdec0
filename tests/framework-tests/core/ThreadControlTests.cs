/*
 * Checks how work passes between worker threads and the main thread, whose part the test's own
 * thread plays. Jobs go out through addAssistFunc or addIOFunc and answer through addMainFunc; the
 * answers run when the test calls onFrame or dispose. The log capture is a field, so it claims the
 * main thread before the constructor calls init, and it is released after ThreadControl is
 * disposed.
 */
namespace Tarlo.Tests;

public sealed class ThreadControlTests : IDisposable
{
    private readonly LogCapture _log = new();

    public ThreadControlTests() => ThreadControl.init();

    public void Dispose()
    {
        ThreadControl.dispose();
        _log.Dispose();
    }

    [Fact]
    public void WorkersRunInOrderAndAnswerOnTheMainThread()
    {
        var order = new List<int>();
        for (int i = 0; i < 100; i++)
        {
            // A copy per round; the lambdas would otherwise share the loop variable and see its
            // later values.
            int n = i;
            ThreadControl.addAssistFunc(() => ThreadControl.addMainFunc(() => order.Add(n)));
        }
        Assert.True(ThreadControl.waitForWorkers(10000));
        // The workers are done, but their answers wait for a frame.
        Assert.Empty(order);
        ThreadControl.onFrame();
        Assert.Equal(Enumerable.Range(0, 100), order);
        ThreadControl.addMainFunc(() => order.Clear());
        // On the main thread addMainFunc runs its action at once: the hundred entries are gone
        // without another frame.
        Assert.Empty(order);
    }

    [Fact]
    public void AFailingJobIsLoggedAndTheNextOneRuns()
    {
        bool ran = false;
        ThreadControl.addIOFunc(() => throw new InvalidOperationException("boom"));
        // In the same IO queue as the failing job, so it runs only if the exception didn't end the
        // thread's loop.
        ThreadControl.addIOFunc(() => ran = true);
        Assert.True(ThreadControl.waitForWorkers(10000));
        ThreadControl.onFrame();
        Assert.True(ran);
        Assert.Contains("boom", Assert.Single(_log.errors));
    }

    [Fact]
    public void WhatIsPostedWhileTheMainQueueRunsWaitsForTheNextFrameAndBlocksNobody()
    {
        // The first action waits for another thread that posts as well: with the queue locked meanwhile, this would never end.
        var order = new List<int>();
        var queue = new SFuncQueue();
        queue.add(() =>
        {
            var other = new Thread(() => queue.add(() => order.Add(3)));
            other.Start();
            other.Join();
            order.Add(1);
        });
        queue.add(() => order.Add(2));
        // Takes only what was queued when it began: the 3 added by the other thread is left for
        // the second call.
        queue.runOnce();
        Assert.Equal([1, 2], order);
        queue.runOnce();
        Assert.Equal([1, 2, 3], order);
    }

    [Fact]
    public void DisposeFinishesWhatIsQueuedIncludingWhatTheJobsReport()
    {
        string written = "", reported = "";
        // The chain crosses assist, IO and main. Dispose has to empty them so that work handed on
        // by one is still taken by the next, without any frame.
        ThreadControl.addAssistFunc(() => ThreadControl.addIOFunc(() =>
        {
            written = "last";
            ThreadControl.addMainFunc(() => reported = "done");
        }));
        // The fixture disposes again after the test, so a second call has to be bearable.
        ThreadControl.dispose();
        Assert.Equal(("last", "done"), (written, reported));
    }

    [Fact]
    public void ADeadWorkerIsStartedAgainWithItsQueue()
    {
        var thread = new BaseThread("frail");
        // A rest of −2 milliseconds is refused by the system: the loop dies.
        thread.addFunc(() => thread.setSleepTime(-2));
        ThreadControl.addThread(thread);
        thread.start();
        SpinWait.SpinUntil(() => !thread.isAlive);
        // Given a valid rest before the restart, or the new loop would die in the same way.
        thread.setSleepTime(5);
        var ran = new ManualResetEventSlim();
        // Added while the thread is dead; it runs only if the restart keeps the queue.
        thread.addFunc(ran.Set);
        // The check for dead threads is part of onFrame but needn't happen in each call; systemFPS
        // calls are enough to reach it.
        for (int i = 0; i < TarloSetting.systemFPS; i++)
            ThreadControl.onFrame();
        Assert.True(ran.Wait(10000));
        Assert.Contains(_log.errors, line => line.Contains("线程重启"));
        thread.exit();
    }
}
