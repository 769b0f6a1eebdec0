using System.Text;

namespace TarloEngine;

/// <summary>
/// Runs the programs of one group. Its host starts it, moves it on in each frame and tells it what happens.
/// A mistake in a program is reported, and the program goes on; without programs it does nothing.
/// </summary>
public partial class TriggerExecutor : LogicEntity
{
    private readonly ObjectPool<TriggerInstance> _instancePool = new(() => new TriggerInstance());
    private readonly ObjectPool<TriggerIntervalData> _intervalPool = new(() => new TriggerIntervalData());
    private readonly ObjectPool<TriggerArg> _argPool = new(() => new TriggerArg());
    private readonly ObjectPool<TriggerActionRunner> _actionRunnerPool = new(() => new TriggerActionRunner());
    private readonly ObjectPool<TriggerEvent> _eventPool;

    private readonly IntObjectMap<TriggerConfigData> _openDic = new();
    private readonly IntObjectMap<TriggerInstance> _instanceDic = new();
    private readonly SList<TriggerIntervalData> _intervals = new();
    private readonly IntList _dueTriggers = new();
    /// <summary>The runners that wait for time, in the order in which they began to.</summary>
    private readonly SList<TriggerActionRunner> _timeRunners = new();

    private TriggerControl _functions = null!;
    private int _groupType;
    private int _groupID;
    /// <summary>The group's programs; none before the start, without such a group, and after the end.</summary>
    private IntObjectMap<TriggerConfigData>? _configDic;

    /// <summary>The variables that all runs share.</summary>
    public readonly SMap<string, object?> sVarDic = new();

    public TriggerExecutor() => _eventPool = new ObjectPool<TriggerEvent>(toCreateEvent);

    public void construct()
    {
        _functions = GameC.trigger;
        _instancePool.setEnable(CommonSetting.triggerUsePool);
        _intervalPool.setEnable(CommonSetting.triggerUsePool);
        _argPool.setEnable(CommonSetting.triggerUsePool);
        _actionRunnerPool.setEnable(CommonSetting.triggerUsePool);
        _eventPool.setEnable(CommonSetting.triggerUsePool);
    }

    /// <summary>Opens the group's programs that are open from the start.</summary>
    public void init(int groupType, int groupID)
    {
        _groupType = groupType;
        _groupID = groupID;
        _configDic = TriggerConfig.getGroupDic(groupType, groupID);
        if (_configDic == null)
            return;
        _configDic.forEachValue(config =>
        {
            if (config.isOpen)
                openTrigger(config.id);
        });
        triggerEvent(TriggerEventType.OnInit);
    }

    /// <summary>Forgets all runs. The variables stay.</summary>
    public void dispose()
    {
        if (_configDic == null)
            return;
        _configDic = null;
        _openDic.clear();
        _eventActiveDic.clear();
        _timeRunners.forEachAndClear(abandon);
        _intervals.forEachAndClear(_intervalPool.back);
        _instanceDic.forEachValueAndClear(_instancePool.back);
    }

    protected override void writeInfo(StringBuilder builder) =>
        builder.Append("groupType:").Append(_groupType).Append(" groupID:").Append(_groupID);

    public void print(string? text) => log(text);

    // ---- time ----

    public void onFrame(int delay)
    {
        if (_configDic == null)
            return;
        tickRunners(delay);
        tickIntervals(delay);
    }

    public void addTimeRunner(TriggerActionRunner runner) => _timeRunners.add(runner);

    public void removeTimeRunner(TriggerActionRunner runner) => _timeRunners.removeObj(runner);

    private void tickRunners(int delay)
    {
        // What begins to wait now counts from the next frame on.
        int count = _timeRunners.size();
        for (int i = 0; i < count && _configDic != null; i++)
        {
            TriggerActionRunner runner = _timeRunners.justGet(i);
            // Who waits for no time at all waits for good, as an interval of none never comes.
            if (runner.currentTime <= 0 || (runner.currentTime -= delay) > 0)
                continue;
            if (runner.timerType == TriggerActionTimerType.WaitUtil && !getBoolean(runner.getCurrentAction().args[0], runner.arg))
            {
                runner.currentTime = runner.timeMax;
                continue;
            }
            _timeRunners.remove(i--);
            count--;
            run(runner);
        }
    }

    private void tickIntervals(int delay)
    {
        foreach (TriggerIntervalData interval in _intervals)
        {
            if (interval.current <= 0 || (interval.current -= delay) > 0)
                continue;
            interval.current = interval.delay;
            _dueTriggers.add(interval.instance.config.id);
        }
        // Only now, since they may open and close triggers.
        for (int i = 0; i < _dueTriggers.size(); i++)
            if (_openDic.contains(_dueTriggers.get(i)))
                runTrigger(_dueTriggers.get(i), null);
        _dueTriggers.clear();
    }
}
