namespace TarloEngine;

/// <summary>A lock that opens by itself after some seconds of the game clock.</summary>
public class AffairTimeLock(int timeMax)
{
    private long _lastCheckTime = -1;

    public AffairTimeLock() : this(TarloSetting.affairDefaultExecuteTime) { }

    public void lockOn() => _lastCheckTime = DateControl.getTimeSeconds();

    public void unlock() => _lastCheckTime = -1;

    public bool isLocking() => _lastCheckTime != -1 && DateControl.getTimeSeconds() - _lastCheckTime < timeMax;
}
