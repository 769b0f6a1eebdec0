using System.Collections;

namespace TarloEngine;

/// <summary>Values by 32-bit number; every number may be a key. A loop over it meets its values.</summary>
public class IntObjectMap<V> : ValueTable<int, V, IntKey>, IEnumerable<V>
{
    public IntObjectMap() { }
    public IntObjectMap(int capacity) : base(capacity) { }

    public IntObjectMap<V> clone() => copyTo(new IntObjectMap<V>());

    public void addAll(IntObjectMap<V> map)
    {
        ensureCapacity(map.Count);
        map.forEach(put);
    }

    public IntSet getKeySet() => copyKeysTo(new IntSet());

    public IntList getSortedKeyList()
    {
        var list = new IntList(_size);
        list.addArr(copySortedKeys());
        return list;
    }

    public ForEachIterator GetEnumerator() => new(this);
    IEnumerator<V> IEnumerable<V>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
