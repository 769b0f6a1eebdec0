namespace TarloEngine;

// Which triggers are open, and what they listen to.
public partial class TriggerExecutor
{
    private static readonly CustomComparer<TriggerEventRegistData> _comparer = new();

    /// <summary>
    /// The listeners of each event, the highest priority first. An array never changes: a change makes a new one, so that an event
    /// reaches those who listened when it was fired.
    /// </summary>
    private readonly IntObjectMap<TriggerEventRegistData[]> _eventActiveDic = new();

    static TriggerExecutor() => _comparer.setCompare((a, b) => b.config.priority.CompareTo(a.config.priority));

    public void openTrigger(int id)
    {
        if (_configDic?.get(id) is not { } config)
        {
            throwError("未找到trigger配置", id);
            return;
        }
        if (_openDic.contains(id))
        {
            warnLog("trigger已开启", id);
            return;
        }
        _openDic.put(id, config);
        try
        {
            foreach (TriggerFuncData call in config.events)
                if (call.id == TriggerEventType.OnInterval)
                    addInterval(getInstance(id)!, call);
                else
                    addEventListener(config, call);
        }
        catch (Exception e)
        {
            // The others still open, and so does the game.
            closeTrigger(id);
            throwError("trigger无法开启 " + id, e);
        }
    }

    /// <summary>The trigger no longer starts. Runs under way go on.</summary>
    public void closeTrigger(int id)
    {
        if (_openDic.remove(id) is not { } config)
        {
            warnLog("trigger已关闭", id);
            return;
        }
        foreach (TriggerFuncData? call in config.events)
            if (call is { id: not TriggerEventType.OnInterval })
                removeEventListener(config, call);
        if (_instanceDic.get(id) is { } instance)
            instance.intervals.forEachAndClear(interval =>
            {
                _intervals.removeObj(interval);
                _intervalPool.back(interval);
            });
    }

    private void addInterval(TriggerInstance instance, TriggerFuncData call)
    {
        TriggerArg arg = createArg(instance, null, null);
        TriggerIntervalData interval = _intervalPool.getOne();
        interval.instance = instance;
        interval.delay = interval.current = getInt(call.args[0], arg);
        instance.intervals.add(interval);
        _intervals.add(interval);
        releaseArg(arg);
    }

    public void addEventListener(TriggerConfigData config, TriggerFuncData call)
    {
        var listener = new TriggerEventRegistData(config, call);
        TriggerEventRegistData[] listeners = _eventActiveDic.get(call.id) ?? [];
        // Among equals the place is where the search meets one.
        int place = Array.BinarySearch(listeners, listener, _comparer);
        if (place < 0)
            place = ~place;
        _eventActiveDic.put(call.id, [.. listeners[..place], listener, .. listeners[place..]]);
    }

    /// <summary>Removes all of the trigger's listeners to the call's event.</summary>
    public void removeEventListener(TriggerConfigData config, TriggerFuncData call)
    {
        if (_eventActiveDic.get(call.id) is { } listeners)
            _eventActiveDic.put(call.id, Array.FindAll(listeners, listener => listener.config.id != config.id));
    }

    // ---- events ----

    public void triggerEvent(int type) => triggerEvent(type, null);

    /// <summary>Runs the triggers that listen, one after another, each up to its first wait.</summary>
    public void triggerEvent(int type, object?[]? args)
    {
        if (_configDic == null || _eventActiveDic.get(type) is not { Length: > 0 } listeners)
            return;
        TriggerEvent evt = _eventPool.getOne();
        evt.setArgs(type, args);
        evt.refCount = 1;
        try
        {
            initEvent(evt);
        }
        catch (Exception e)
        {
            throwError("triggerEvent 设置参数错误", e);
        }
        foreach (TriggerEventRegistData listener in listeners)
        {
            if (_configDic == null)
                break;
            TriggerArg arg = createArg(getInstance(listener.config.id)!, evt, null);
            if (checkEventMatch(listener.data, arg))
                run(start(arg, true));
            else
                releaseArg(arg);
        }
        releaseEvent(evt);
    }

    protected virtual TriggerEvent toCreateEvent() => new();

    /// <summary>Completes an event before anybody gets it.</summary>
    protected virtual void initEvent(TriggerEvent evt) { }

    private void releaseEvent(TriggerEvent evt)
    {
        if (--evt.refCount == 0)
            _eventPool.back(evt);
    }

    /// <summary>Whether the event carries what the call names. A value that can't be compared, such as null, is reported and matches.</summary>
    private bool checkEventMatch(TriggerFuncData call, TriggerArg arg)
    {
        try
        {
            object?[] given = arg.evt!.args ?? [];
            for (int i = 0; i < call.args.Length; i++)
                if (i >= given.Length || !given[i]!.Equals(getObj(call.args[i], arg)))
                    return false;
            return true;
        }
        catch (Exception e)
        {
            throwError("checkEventMatch出错", e);
            return true;
        }
    }
}
