namespace TarloEngine;

/// <summary>The main thread, its queue, and the two workers that take slow work off it.</summary>
public static class ThreadControl
{
    private static readonly SList<BaseThread> _threadList = new();
    private static readonly SFuncQueue _mainFuncQueue = new();
    private static Thread? _mainThread;
    private static BaseThread? _assistThread;
    private static BaseThread? _ioThread;
    private static int _secondIndex;

    /// <summary>Makes the caller the main thread and starts the workers.</summary>
    public static void init()
    {
        takeMainThread();
        _mainFuncQueue.clear();
        _assistThread = startWorker("assistThread");
        _ioThread = startWorker("ioThread");
    }

    /// <summary>Makes the caller the main thread without starting workers.</summary>
    public static void takeMainThread() => _mainThread = Thread.CurrentThread;

    /// <summary>Ends the workers once they have finished what is queued, waiting for them up to the given milliseconds in all.</summary>
    public static void dispose(int waitLimit = 3000)
    {
        waitForWorkers(waitLimit);
        foreach (BaseThread thread in _threadList)
        {
            if (thread.queueSize > 0)
                Ctrl.errorLog("[ThreadControl.dispose] 线程未完成 " + thread.name, thread.queueSize);
            thread.exit();
        }
        _threadList.clear();
        // What a last job had to say, such as a write that failed.
        _mainFuncQueue.runOnce();
    }

    /// <summary>Runs the action on the main thread: at once if that is the caller, else in the next frame.</summary>
    public static void addMainFunc(Action func)
    {
        if (isCurrentMainThread())
            func();
        else
            _mainFuncQueue.add(func);
    }

    /// <summary>Queues slow work such as reading tables or packing the player's save.</summary>
    public static void addAssistFunc(Action func) => _assistThread!.addFunc(func);

    /// <summary>Queues small file work.</summary>
    public static void addIOFunc(Action func) => _ioThread!.addFunc(func);

    public static bool isCurrentMainThread() => Thread.CurrentThread == _mainThread;

    public static void checkCurrentIsMainThread()
    {
        if (TarloSetting.openCheck && !isCurrentMainThread())
            Ctrl.throwError("不是主线程");
    }

    /// <summary>Has a thread restarted when it dies.</summary>
    public static void addThread(BaseThread thread) => _threadList.add(thread);

    public static void removeThread(BaseThread thread) => _threadList.removeObj(thread);

    /// <summary>Runs what was posted to the main thread; now and then looks whether the workers live.</summary>
    public static void onFrame()
    {
        _mainFuncQueue.runOnce();
        if (++_secondIndex < TarloSetting.systemFPS)
            return;
        _secondIndex = 0;
        onSecond();
    }

    public static void onSecond()
    {
        foreach (BaseThread thread in _threadList)
            thread.check();
    }

    /// <summary>Blocks until both workers have done what was queued before the call; false if the time ran out first.</summary>
    public static bool waitForWorkers(int limit)
    {
        onSecond();
        long end = Environment.TickCount64 + limit;
        return waitFor(_assistThread, end) && waitFor(_ioThread, end);
    }

    private static bool waitFor(BaseThread? thread, long end)
    {
        if (thread is not { isAlive: true })
            return true;
        var done = new ManualResetEventSlim();
        thread.addFunc(done.Set);
        return done.Wait((int)Math.Max(0, end - Environment.TickCount64));
    }

    private static BaseThread startWorker(string name)
    {
        var thread = new BaseThread(name);
        thread.start();
        _threadList.add(thread);
        return thread;
    }
}
