/*
 * Builds set operations on KeyTable's slot array, where a key lies directly in its slot and
 * _freeValue marks an empty one. add goes through tryOccupy and then postInsertHook; remove finds
 * the slot with index and empties it with removeAt. forEach walks the array itself and reports a
 * changed _version afterwards, while forEachS and foreach go through SlotWalk, which stands the
 * removal of the current key.
 */
using System.Collections;

namespace TarloEngine;

/// <summary>The base of all sets.</summary>
public abstract class KeySet<K, Kind> : KeyTable<K, Kind>, IEnumerable<K> where Kind : struct, IKeyKind<K>
{
    protected KeySet() => init(_minCapacity);

    protected KeySet(int capacity) => init(countCapacity(capacity));

    /// <summary>Names another mark of empty slots; the caller makes the slots agree.</summary>
    public void setFreeValue(K value) => _freeValue = value;

    /// <summary>Takes over the slots of another table.</summary>
    internal void take(BaseHash from, K[] keys, K freeValue)
    {
        // The array is kept, not copied, and freeValue has to be the mark its empty slots carry,
        // or they would read as keys.
        _set = keys;
        _freeValue = freeValue;
        copyBase(from);
    }

    public override void rehash(int newCapacity)
    {
        base.rehash(newCapacity);
        // Held before init replaces _set; the keys are then placed again one by one for the new
        // capacity.
        K[] oldKeys = _set;
        init(newCapacity);
        for (int i = oldKeys.Length - 1; i >= 0; i--)
            if (!isFree(oldKeys[i]))
                place(oldKeys[i]);
    }

    /// <summary>False if the key was already there.</summary>
    public bool add(K key)
    {
        if (!tryOccupy(key, out int slot))
            return false;
        postInsertHook(slot);
        return true;
    }

    /// <summary>False if the key wasn't there.</summary>
    public bool remove(K key)
    {
        int slot = refuse(key) || _size == 0 ? -1 : index(key);
        if (slot < 0)
            return false;
        removeAt(slot);
        return true;
    }

    public override void clear()
    {
        if (_size == 0)
            return;
        base.clear();
        // Filled with the mark, not zeroed: with 5 as the mark, a zeroed slot of a LongSet would
        // come out of forEachS as key 0.
        Array.Fill(_set, _freeValue);
    }

    public void addAll(K[]? arr)
    {
        if (arr != null)
            foreach (K key in arr)
                add(key);
    }

    public void addAll(HashSet<K> map)
    {
        ensureCapacity(map.Count);
        foreach (K key in map)
            add(key);
    }

    public HashSet<K> toNatureList()
    {
        var list = new HashSet<K>();
        for (int i = _set.Length - 1; i >= 0; i--)
            if (!isFree(_set[i]))
                list.Add(_set[i]);
        return list;
    }

    public void forEach(Action<K> consumer)
    {
        if (_size == 0)
            return;
        // The array and its mark are held together, so if the consumer makes the set rehash, the
        // walk goes on over the old slots.
        K[] keys = _set;
        K free = _freeValue;
        int version = _version;
        for (int i = keys.Length - 1; i >= 0; i--)
            if (!Kind.isEmpty(keys[i], free))
                consumer(keys[i]);
        if (version != _version)
            reportForeachChange();
    }

    /// <summary>Stands the removal of the current key.</summary>
    public virtual void forEachS(Action<K> consumer)
    {
        for (SlotWalk<K, Kind> at = walk(); at.next();)
            consumer(at.key);
    }

    public ForEachIterator GetEnumerator() => new(walk());
    IEnumerator<K> IEnumerable<K>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Loops over the keys and stands the removal of the current one.</summary>
    public struct ForEachIterator : IEnumerator<K>
    {
        private SlotWalk<K, Kind> _walk;

        internal ForEachIterator(SlotWalk<K, Kind> walk) => _walk = walk;

        public readonly K Current => _walk.key;
        readonly object? IEnumerator.Current => _walk.key;
        public bool MoveNext() => _walk.next();
        /// <summary>
        /// Does nothing, so a second pass needs a new iterator.
        /// </summary>
        public readonly void Reset() { }
        public readonly void Dispose() { }
    }
}
