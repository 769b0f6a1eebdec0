namespace TarloEngine;

/// <summary>A named background thread that ticks and works off its queue every few milliseconds.</summary>
public class BaseThread
{
    private readonly string _name;
    private readonly int _tickDelay = TarloSetting.defaultThreadSleepDelay;
    private readonly SFuncQueue _queue = new();
    // The rest between two passes is a wait on this event: waking a thread by interrupting it could strike a later lock or wait inside a job.
    private readonly AutoResetEvent _wake = new(false);
    private int _sleepTime = TarloSetting.defaultThreadSleepDelay;
    private volatile bool _sleeping;
    private volatile bool _running;
    private Action? _runCall;
    private Thread _thread;

    public BaseThread(string name)
    {
        _name = name;
        _thread = createThread();
    }

    /// <summary>How many actions wait for this thread.</summary>
    public int queueSize => _queue.size;

    public string name => _name;

    public bool isAlive => _thread.IsAlive;

    public void start()
    {
        _running = true;
        _thread.Start();
    }

    /// <summary>Lets the thread finish what is queued and end.</summary>
    public void exit()
    {
        _running = false;
        _wake.Set();
    }

    /// <summary>An action run in every pass.</summary>
    public void setRunCall(Action? func) => _runCall = func;

    /// <summary>Milliseconds between two passes.</summary>
    public void setSleepTime(int delay) => _sleepTime = delay;

    public void addFunc(Action func) => _queue.add(func);

    /// <summary>Wakes the thread early, if the settings allow it.</summary>
    public void notifyFunc()
    {
        if (TarloSetting.needThreadNotify && _sleeping)
            _wake.Set();
    }

    /// <summary>Starts the thread anew if it has died.</summary>
    public void check()
    {
        if (!_running || isAlive)
            return;
        Ctrl.errorLog("线程重启", _name);
        _thread = createThread();
        _thread.Start();
    }

    protected virtual void runEx() => _runCall?.Invoke();

    protected virtual void tick(int delay) { }

    private Thread createThread() => new(run) { Name = _name, IsBackground = true };

    private void run()
    {
        try
        {
            long last = Ctrl.getTimer();
            int gathered = 0;
            while (_running)
            {
                long now = Ctrl.getTimer();
                gathered += Math.Max(0, (int)(now - last));
                last = now;
                if (gathered >= _tickDelay)
                {
                    runTick(gathered);
                    gathered = 0;
                }
                runCall();
                _queue.runOnce();
                _sleeping = true;
                _wake.WaitOne(_sleepTime);
                _sleeping = false;
            }
            while (_queue.size > 0)
                _queue.runOnce();
        }
        catch (Exception e)
        {
            // The next liveness check starts the thread again.
            Ctrl.printExceptionForIO(e);
        }
    }

    private void runTick(int delay)
    {
        try
        {
            tick(delay);
        }
        catch (Exception e)
        {
            Ctrl.errorLog("线程tick出错", e);
        }
    }

    private void runCall()
    {
        try
        {
            runEx();
        }
        catch (Exception e)
        {
            Ctrl.errorLog("线程runEx出错", e);
        }
    }
}
