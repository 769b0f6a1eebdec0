namespace TarloEngine;

/// <summary>The set for any kind of key. Null and 0 are refused.</summary>
public class SSet<K> : KeySet<K, AnyKey<K>>
{
    public SSet() { }
    public SSet(int capacity) : base(capacity) { }

    public void addAll(SList<K> list)
    {
        for (int i = 0; i < list.size(); i++)
            add(list.justGet(i));
    }

    public void addAll(SSet<K> set)
    {
        K[] keys = set._set;
        for (int i = keys.Length - 1; i >= 0; i--)
            if (!isFree(keys[i]))
                add(keys[i]);
    }

    /// <summary>The keys in ascending order.</summary>
    public SList<K> getSortedList()
    {
        var list = new SList<K>(_size);
        list.addArr(copySortedKeys());
        return list;
    }

    public SSet<K> clone() => copyKeysTo(new SSet<K>());
}
