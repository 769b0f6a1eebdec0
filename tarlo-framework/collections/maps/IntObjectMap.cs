using System.Collections;

namespace TarloEngine;

/// <summary>Values by 32-bit number; every number may be a key. A loop over it meets its values.</summary>
public class IntObjectMap<V> : ValueTable<int, V, IntKey>, IEnumerable<V>
{
    public IntObjectMap() { }
    public IntObjectMap(int capacity) : base(capacity) { }

    public IntObjectMap<V> clone() => copyTo(_size == 0 ? new IntObjectMap<V>() : new IntObjectMap<V>(_capacity));

    public IntSet getKeySet() => copyKeysTo(_size == 0 ? new IntSet() : new IntSet(_capacity));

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
