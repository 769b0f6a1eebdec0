namespace TarloEngine;

/// <summary>Reads the arguments of a call, runs its function and answers the result.</summary>
public delegate T TriggerCall<out T>(TriggerExecutor executor, TriggerFuncData func, TriggerArg arg);

/// <summary>What runs a function. It answers one kind of value, and there is no way from one kind to another.</summary>
public class TriggerFuncEntry
{
    private Action<TriggerExecutor, TriggerFuncData, TriggerArg>? _run;

    public TriggerCall<object?>? objectFunc { get; private init; }
    public TriggerCall<bool>? boolFunc { get; private init; }
    public TriggerCall<int>? intFunc { get; private init; }
    public TriggerCall<float>? floatFunc { get; private init; }
    public TriggerCall<long>? longFunc { get; private init; }
    public TriggerCall<string?>? stringFunc { get; private init; }

    public static TriggerFuncEntry createVoid(Action<TriggerExecutor, TriggerFuncData, TriggerArg> func) => new() { _run = func };
    public static TriggerFuncEntry createObject(TriggerCall<object?> func) => new() { objectFunc = func, _run = (executor, data, arg) => func(executor, data, arg) };
    public static TriggerFuncEntry createBoolean(TriggerCall<bool> func) => new() { boolFunc = func, _run = (executor, data, arg) => func(executor, data, arg) };
    public static TriggerFuncEntry createInt(TriggerCall<int> func) => new() { intFunc = func, _run = (executor, data, arg) => func(executor, data, arg) };
    public static TriggerFuncEntry createFloat(TriggerCall<float> func) => new() { floatFunc = func, _run = (executor, data, arg) => func(executor, data, arg) };
    public static TriggerFuncEntry createLong(TriggerCall<long> func) => new() { longFunc = func, _run = (executor, data, arg) => func(executor, data, arg) };
    public static TriggerFuncEntry createString(TriggerCall<string?> func) => new() { stringFunc = func, _run = (executor, data, arg) => func(executor, data, arg) };

    /// <summary>Runs the function whatever it answers. False if there is nothing to run.</summary>
    public bool doEver(TriggerExecutor executor, TriggerFuncData func, TriggerArg arg)
    {
        _run?.Invoke(executor, func, arg);
        return _run != null;
    }
}
