namespace TarloEngine;

/// <summary>A queue of numbers. It has no room of its own until the first one comes.</summary>
public abstract class NumberQueue<V> : RingQueue<V> where V : struct
{
    private V _defaultValue;

    protected NumberQueue(V defaultValue) => _defaultValue = defaultValue;

    /// <summary>What an empty queue answers when one is taken.</summary>
    public V getDefaultValue() => _defaultValue;
    public void setDefaultValue(V v) => _defaultValue = v;

    public override V poll() => _size == 0 ? _defaultValue : base.poll();
}

public class IntQueue : NumberQueue<int>
{
    public IntQueue() : base(0) { }
    public IntQueue(int capacity) : this() => init(countCapacity(capacity));
}

public class LongQueue : NumberQueue<long>
{
    public LongQueue() : base(-1) { }
    public LongQueue(int capacity) : this() => init(countCapacity(capacity));
}
