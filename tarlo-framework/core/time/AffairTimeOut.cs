namespace TarloEngine;

/// <summary>A countdown that its owner advances, in whatever unit the owner counts.</summary>
public class AffairTimeOut(Action? func, int timeMax)
{
    private int _timeMax = timeMax;
    private int _time;

    public AffairTimeOut(Action? func) : this(func, TarloSetting.affairDefaultExecuteTime) { }

    public void start() => _time = _timeMax;

    public void start(int timeMax)
    {
        _timeMax = timeMax;
        start();
    }

    public void stop() => _time = 0;

    public bool isRunning() => _time > 0;

    public void onDelay(int delay)
    {
        if (!isRunning() || (_time -= delay) > 0)
            return;
        _time = 0;
        func?.Invoke();
    }

    public void onSecond() => onDelay(1);
}
