using System.Collections;

namespace TarloEngine;

/// <summary>Values by 64-bit number; every number may be a key. A loop over it meets its values.</summary>
public class LongObjectMap<V> : ValueTable<long, V, LongKey>, IEnumerable<V>
{
    public LongObjectMap() { }
    public LongObjectMap(int capacity) : base(capacity) { }

    public LongObjectMap<V> clone() => copyTo(_size == 0 ? new LongObjectMap<V>() : new LongObjectMap<V>(_capacity));

    public LongSet getKeySet() => copyKeysTo(_size == 0 ? new LongSet() : new LongSet(_capacity));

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
