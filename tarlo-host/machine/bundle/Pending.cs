namespace Tarlo.Host;

/// <summary>Something that is being read beside the frames. Its end shows between two frames only.</summary>
public sealed class Pending<T> where T : class
{
    /// <summary>Finished, also when there is no result.</summary>
    public bool done { get; private set; }

    /// <summary>0 to 1.</summary>
    public float progress => done ? 1 : 0;

    /// <summary>What was read; null while it runs and after a failure.</summary>
    public T? result { get; private set; }

    private Action<T>? _unwanted;

    /// <summary>Nobody waits any more: what is or will be read is handed to this action instead.</summary>
    public void drop(Action<T> dispose)
    {
        if (result != null)
            dispose(result);
        else
            _unwanted = dispose;
    }

    internal void finish(T? value)
    {
        if (value != null && _unwanted != null)
            _unwanted(value);
        else
            result = value;
        done = true;
    }

    internal static Pending<T> finished(T? value)
    {
        var pending = new Pending<T>();
        pending.finish(value);
        return pending;
    }
}
