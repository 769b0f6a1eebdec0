using Tarlo.Host;

namespace TarloEngine;

/// <summary>The one component through which the machine's frames and notices enter the framework.</summary>
public class TarloBehavious : SceneComponent
{
    private long _lastTime;
    private int _dateFixDelayTick;
    private int _serverDateFixDelayTick;
    private bool _testPause;
    private long _resumeTime;

    protected override void start() => _lastTime = Ctrl.getTimer();

    protected override void update()
    {
        if (_testPause)
        {
            if (Ctrl.getTimer() < _resumeTime)
                return;
            Ctrl.print("暂停恢复");
            _testPause = false;
        }
        Ctrl.makeFixDirty();
        long now = Ctrl.getFixedTimer();
        int delay = (int)(now - _lastTime);
        _lastTime = now;
        if (delay > 0)
            passTime(delay);
        TimeDriver.instance.update();
        if (delay > 0)
            ThreadControl.onFrame();
    }

    private void passTime(int delay)
    {
        if ((_dateFixDelayTick -= delay) <= 0)
        {
            _dateFixDelayTick = TarloSetting.dateFixDelay;
            DateControl.makeFixDirty();
        }
        if ((_serverDateFixDelayTick -= delay) <= 0)
        {
            _serverDateFixDelayTick = TarloSetting.serverDateFixDelay;
            DateControl.makeServerFixDirty();
        }
        SystemControl.onFrame();
        TimeDriver.instance.tick(delay);
    }

    protected override void fixedUpdate() => TimeDriver.instance.fixedUpdate();

    protected override void onPause(bool paused)
    {
        Ctrl.print(paused ? "暂停游戏" : "暂停结束，恢复游戏");
        SystemControl.onApplicationPause(paused);
    }

    protected override void onQuit()
    {
        if (!TarloSetting.isRelease)
            TarloSetting.isEditor = true;
        SystemControl.onApplicationQuit();
        Ctrl.print("应用结束");
    }

    protected override void onDestroy() => TarloSetup.exit();

    /// <summary>Skips whole frames for a time, as a hanging program does.</summary>
    public void testPause(int time)
    {
        Ctrl.print("测试暂停");
        _resumeTime = Ctrl.getTimer() + time;
        _testPause = true;
    }
}
