using System.Collections;

namespace TarloEngine;

/// <summary>Values by character; every character may be a key. A loop over it meets its values.</summary>
public class CharObjectMap<V> : ValueTable<char, V, CharKey>, IEnumerable<V>
{
    public CharObjectMap() { }
    public CharObjectMap(int capacity) : base(capacity) { }

    public CharObjectMap<V> clone() => copyTo(new CharObjectMap<V>());

    public CharSet getKeySet() => copyKeysTo(new CharSet());

    public CharList getSortedKeyList()
    {
        var list = new CharList(_size);
        list.addArr(copySortedKeys());
        return list;
    }

    public ForEachIterator GetEnumerator() => new(this);
    IEnumerator<V> IEnumerable<V>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
