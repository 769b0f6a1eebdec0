using System.Collections;

namespace TarloEngine;

/// <summary>The map for any kind of key. Null, 0 and '\0' are refused as keys. A loop over it meets its values.</summary>
public class SMap<K, V> : ValueTable<K, V, AnyKey<K>>, ISMap, ISMap<K, V>, IEnumerable<V> where K : notnull
{
    public SMap() { }
    public SMap(int capacity) : base(capacity) { }

    public override void clear()
    {
        if (_size == 0)
            return;
        clearKeepingFreeIndex();
        clearSlots();
    }

    /// <summary>Visits the pairs until the function answers true.</summary>
    public void some(Func<K, V, bool> consumer)
    {
        if (_size == 0)
            return;
        K[] keys = _set;
        V[] values = getValues();
        int version = _version;
        for (int i = keys.Length - 1; i >= 0; i--)
            if (!isFree(keys[i]) && consumer(keys[i], values[i]))
                return;
        if (version != _version)
            reportForeachChange();
    }

    /// <summary>The keys in ascending order, in an array of their own.</summary>
    public K[] getSortedMapKeys() => copySortedKeys();

    public SMap<K, V> clone() => copyTo(new SMap<K, V>());

    public ForEachIterator GetEnumerator() => new(this);
    IEnumerator<V> IEnumerable<V>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>As <see cref="ValueTable{K,V,Kind}.put"/>, so that tables can be written down as { key, value } pairs.</summary>
    public void Add(K key, V value) => put(key, value);

    // ---- for callers that don't know the types ----

    object? ISMap.this[object key]
    {
        get => get((K)key);
        set => put((K)key, (V)value!);
    }

    void ISMap.Add(object key, object? value) => put((K)key, (V)value!);
    void ISMap.Remove(object key) => remove((K)key);
    void ISMap.forEachObject(Action<object, object?> consumer) => forEach((key, value) => consumer(key, value));
    object[]? ISMap.keys() => _set as object[];
}
