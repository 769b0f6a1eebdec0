using System.Collections;

namespace TarloEngine;

/// <summary>Values by 64-bit number; every number may be a key. A loop over it meets its values.</summary>
public class LongObjectMap<V> : ValueTable<long, V, LongKey>, IEnumerable<V>
{
    public LongObjectMap() { }
    public LongObjectMap(int capacity) : base(capacity) { }

    public LongObjectMap<V> clone() => copyTo(new LongObjectMap<V>());

    public LongSet getKeySet() => copyKeysTo(new LongSet());

    public LongList getSortedKeyList()
    {
        var list = new LongList(_size);
        list.addArr(copySortedKeys());
        return list;
    }

    public ForEachIterator GetEnumerator() => new(this);
    IEnumerator<V> IEnumerable<V>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected override void reportRemoveLoop() => Ctrl.throwError("不能在遍历中删除");
}
