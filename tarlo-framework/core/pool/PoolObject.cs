namespace TarloEngine;

/// <summary>Base of pooled objects. Pools and sets know them by identity.</summary>
public abstract class PoolObject : IPoolObject
{
    private readonly int _hash = ObjectSerial.next();

    public virtual void clear() { }

    public sealed override int GetHashCode() => _hash;
    public sealed override bool Equals(object? obj) => ReferenceEquals(this, obj);
}
