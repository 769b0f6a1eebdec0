using System.Numerics;

namespace TarloEngine;

/// <summary>A map that can count.</summary>
public abstract class NumberMap<K, V, Kind> : ValueTable<K, V, Kind> where K : notnull where V : struct, INumber<V> where Kind : struct, IKeyKind<K>
{
    protected NumberMap() { }
    protected NumberMap(int capacity) : base(capacity) { }

    /// <summary>Adds to the key's value and answers the sum.</summary>
    public V addValue(K key, V value)
    {
        if (refuse(key))
            return default;
        int slot = insert(key, value);
        return slot < 0 ? value : getValues()[slot] += value;
    }
}
