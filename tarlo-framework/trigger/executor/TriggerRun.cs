namespace TarloEngine;

/// <summary>A trigger that has run or is open.</summary>
public class TriggerInstance : PoolObject
{
    public TriggerConfigData config = null!;
    public readonly SList<TriggerIntervalData> intervals = new();

    public override void clear()
    {
        config = null!;
        intervals.clear();
    }
}

/// <summary>Runs its trigger again and again.</summary>
public class TriggerIntervalData : PoolObject
{
    public TriggerInstance instance = null!;
    /// <summary>Milliseconds from one run to the next; none if that isn't above 0.</summary>
    public int delay;
    /// <summary>Milliseconds that are left.</summary>
    public int current;

    public override void clear()
    {
        instance = null!;
        delay = current = 0;
    }
}

/// <summary>An open trigger, and the call in its list of events that says what it listens to.</summary>
public sealed record TriggerEventRegistData(TriggerConfigData config, TriggerFuncData data);

/// <summary>What has happened, for the runs that it has started.</summary>
public class TriggerEvent : PoolObject
{
    public int type;
    public object?[]? args;
    /// <summary>How many still read it.</summary>
    public int refCount;

    public void setArgs(int type, object?[]? args)
    {
        this.type = type;
        this.args = args;
    }

    public override void clear() => setArgs(0, null);
}

/// <summary>One run of a trigger.</summary>
public class TriggerArg : PoolObject
{
    public TriggerInstance instance = null!;
    /// <summary>None for runs that no event has started.</summary>
    public TriggerEvent? evt;
    /// <summary>The innermost block that runs now; none while the conditions are looked at.</summary>
    public TriggerActionRunner? runner;
    /// <summary>Goes on when this run has ended.</summary>
    public TriggerActionRunner? parentRunner;

    public override void clear()
    {
        instance = null!;
        evt = null;
        runner = parentRunner = null;
    }
}
