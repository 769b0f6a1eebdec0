namespace TarloEngine;

/// <summary>Runs everything that must happen later or in every frame. Each registration answers a handle that cancels it. Main thread only.</summary>
public sealed class TimeDriver
{
    public static TimeDriver instance { get; private set; } = new();

    private readonly HandleTable<TimeExecuteData> _timeExDic = new();
    private readonly HandleTable<Action<int>> _frameDic = new();
    private readonly HandleTable<Action> _updateDic = new();
    private readonly HandleTable<Action> _fixedUpdateDic = new();
    private SList<Action> _callLaters = new();
    private SList<Action> _callLaterTemps = new();
    private readonly IndexMaker _timeExIndexMaker = new();
    private readonly IndexMaker _frameIndexMaker = new();

    private TimeDriver() { }

    /// <summary>A new machine starts with nothing registered.</summary>
    internal static void restart() => instance = new TimeDriver();

    // ---- time-outs and intervals ----

    /// <summary>Runs an action once, after the given milliseconds.</summary>
    public int setTimeOut(Action func, int delay) => addTimeEx(new TimeExecuteData { func = func, timeMax = delay });

    /// <summary>Runs an action again and again with the milliseconds that really passed; the count then starts from 0.</summary>
    public int setInterval(Action<int> func, int delay) => addTimeEx(new TimeExecuteData { intFunc = func, timeMax = delay, isGoOn = true, isCut = true });

    /// <summary>Runs an action again and again; what is over goes into the next period, so that none is lost.</summary>
    public int setIntervalFixed(Action func, int delay) => addTimeEx(new TimeExecuteData { func = func, timeMax = delay, isGoOn = true });

    public void clearTimeOut(int handle) => removeTimeEx(handle);

    public void clearInterval(int handle) => removeTimeEx(handle);

    /// <summary>Stops or resumes the count of a time-out or interval.</summary>
    public void pauseTimeEx(int handle, bool paused)
    {
        if (_timeExDic.get(handle) is { } data)
            data.pause = paused;
    }

    /// <summary>Starts the count anew, with a new delay.</summary>
    public void resetTimeEx(int handle, int delay)
    {
        if (_timeExDic.get(handle) is not { } data)
            return;
        data.time = 0;
        data.timeMax = delay;
    }

    /// <summary>Ends the wait of a time-out: runs it now.</summary>
    public void finishTimeOut(int handle)
    {
        if (_timeExDic.get(handle) is not { } data)
            return;
        _timeExDic.remove(handle);
        data.run();
    }

    private int addTimeEx(TimeExecuteData data)
    {
        if (data.timeMax < 1)
        {
            Ctrl.throwError("传入的时间间隔<=0", data.timeMax);
            return -1;
        }
        data.index = _timeExIndexMaker.get();
        _timeExDic.add(data.index, data);
        return data.index;
    }

    private void removeTimeEx(int handle)
    {
        if (handle < 1)
            Ctrl.throwError("timeIndex不能<=0");
        else
            _timeExDic.remove(handle);
    }

    // ---- callbacks of every frame ----

    /// <summary>Runs an action in every frame in which time has passed, with the passed milliseconds.</summary>
    public int setFrame(Action<int> func) => addFrame(_frameDic, func);

    /// <summary>Runs an action in every frame of the machine.</summary>
    public int setUpdate(Action func) => addFrame(_updateDic, func);

    /// <summary>Runs an action in every fixed step of the machine.</summary>
    public int setFixedUpdate(Action func) => addFrame(_fixedUpdateDic, func);

    private int addFrame<T>(HandleTable<T> dic, T func) where T : class
    {
        int handle = _frameIndexMaker.get();
        dic.add(handle, func);
        return handle;
    }

    public void clearFrame(int handle) => _frameDic.remove(handle);
    public void clearUpdate(int handle) => _updateDic.remove(handle);
    public void clearFixedUpdate(int handle) => _fixedUpdateDic.remove(handle);

    /// <summary>Runs an action at the end of the next tick.</summary>
    public void callLater(Action func) => _callLaters.add(func);

    // ---- called by the frame loop ----

    public void tick(int delay)
    {
        tickTimeExs(delay);
        tickFrames(delay);
        tickCallLaters();
    }

    public void update() => run(_updateDic);

    public void fixedUpdate() => run(_fixedUpdateDic);

    public void dispose() { }

    private void tickTimeExs(int delay)
    {
        int count = _timeExDic.beginPass();
        for (int i = 0; i < count; i++)
        {
            if (_timeExDic.at(i) is not { } data || !data.count(delay))
                continue;
            if (!data.isGoOn)
                _timeExDic.remove(data.index);
            Guard.run(static data => data.run(), data);
        }
    }

    private void tickFrames(int delay)
    {
        int count = _frameDic.beginPass();
        for (int i = 0; i < count; i++)
        {
            Guard.run(_frameDic.at(i), delay);
        }
    }

    private void tickCallLaters()
    {
        if (_callLaters.isEmpty())
            return;
        // Calls registered by these calls gather in the other list and wait for the next tick.
        SList<Action> running = _callLaters;
        _callLaters = _callLaterTemps;
        _callLaterTemps = running;
        foreach (Action func in running)
        {
            Guard.run(func);
        }
        running.clear();
    }

    private static void run(HandleTable<Action> dic)
    {
        int count = dic.beginPass();
        for (int i = 0; i < count; i++)
        {
            Guard.run(dic.at(i));
        }
    }
}
