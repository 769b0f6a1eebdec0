namespace TarloEngine;

/// <summary>An interval that can be started and stopped.</summary>
public class AffairInterval(Action func, int time)
{
    private int _index = -1;

    public void start()
    {
        if (!isRunning())
            _index = TimeDriver.instance.setInterval(_ => func(), time);
    }

    public void startAndExecuteOnce()
    {
        start();
        func();
    }

    public void stop()
    {
        if (!isRunning())
            return;
        TimeDriver.instance.clearInterval(_index);
        _index = -1;
    }

    public bool isRunning() => _index != -1;
}
