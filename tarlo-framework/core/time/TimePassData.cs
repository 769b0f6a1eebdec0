namespace TarloEngine;

/// <summary>Counts the game clock's milliseconds towards a maximum. Time while paused or stored doesn't count.</summary>
[Data(TarloDataType.TimePass)]
public partial class TimePassData : BaseData
{
    private const int _none = -1;

    /// <summary>The time counted so far.</summary>
    public int timePass;
    /// <summary>The maximum; −1 for none, which counts nothing.</summary>
    public int timeMax;

    private long _lastCheckTime;
    private bool _isPause;
    private bool _needCut = true;

    public static TimePassData create(int timeMax)
    {
        var data = new TimePassData();
        data.init(timeMax);
        return data;
    }

    /// <summary>A record that is full from the start.</summary>
    public static TimePassData createForOver(int timeMax)
    {
        TimePassData data = create(timeMax);
        data.timePass = timeMax;
        return data;
    }

    public void init(int timeMax)
    {
        this.timeMax = timeMax;
        reStart();
    }

    public virtual void reStart()
    {
        timePass = 0;
        _lastCheckTime = DateControl.getTimeMillis();
    }

    public override void clear()
    {
        timeMax = _none;
        reStart();
    }

    public bool isNone() => timeMax == _none;

    /// <summary>Counts the time since the last look.</summary>
    public void runTime()
    {
        long now = DateControl.getTimeMillis();
        int delay = (int)(now - _lastCheckTime);
        _lastCheckTime = now;
        if (isNone() || _isPause || delay <= 0)
            return;
        toAddTime(delay);
        checkAddMax();
    }

    public int getTimePass()
    {
        runTime();
        return timePass;
    }

    /// <summary>The time that is left.</summary>
    public int getLastTime()
    {
        runTime();
        return isNone() ? 0 : Math.Max(0, timeMax - timePass);
    }

    public bool isOver()
    {
        runTime();
        return !isNone() && (timePass < 0 || timePass >= timeMax);
    }

    public void addTimePass(int ms)
    {
        runTime();
        if (isNone())
            return;
        timePass += ms;
        checkAddMax();
    }

    public void disTimePass(int ms) => addTimePass(-ms);

    public void setOver() => addTimePass(getLastTime());

    public void fullTime()
    {
        if (timeMax >= 0)
            addTimePass(timeMax);
    }

    public void pause(bool paused)
    {
        if (_isPause == paused)
            return;
        runTime();
        _isPause = paused;
    }

    /// <summary>Whether the count stops at the maximum.</summary>
    public void setNeedCut(bool value)
    {
        if (_needCut == value)
            return;
        _needCut = value;
        runTime();
        checkAddMax();
    }

    public void checkAddMax()
    {
        if (_needCut && timeMax > 0 && timePass > timeMax)
            timePass = timeMax;
    }

    public void setTimeMax(int max)
    {
        runTime();
        timeMax = max;
        checkAddMax();
    }

    public void addTimeMax(int add) => setTimeMax(timeMax + add);

    protected virtual void toAddTime(int delay) => timePass += delay;

    protected override void beforeWrite() => runTime();

    protected override void afterRead()
    {
        timePass = Math.Max(0, timePass);
        _lastCheckTime = DateControl.getTimeMillis();
    }
}
