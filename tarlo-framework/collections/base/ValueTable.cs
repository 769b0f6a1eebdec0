using System.Collections;

namespace TarloEngine;

/// <summary>A key table with a value beside each key: the base of all maps.</summary>
public abstract class ValueTable<K, V, Kind> : KeyTable<K, Kind> where K : notnull where Kind : struct, IKeyKind<K>
{
    private V[] _values = [];
    private EntrySet? _entrySet;

    protected ValueTable() => init(_minCapacity);

    protected ValueTable(int capacity) => init(countCapacity(capacity));

    /// <summary>The map's own values, slot for slot beside <see cref="KeyTable{K,Kind}.getKeys"/>; an empty slot holds the default.</summary>
    public V[] getValues() => _values;

    public override void init(int capacity)
    {
        var values = new V[capacity * 2];
        base.init(capacity);
        _values = values;
    }

    public override void rehash(int newCapacity)
    {
        base.rehash(newCapacity);
        K[] oldKeys = _set;
        V[] oldValues = _values;
        init(newCapacity);
        // From the top down: this decides which of two colliding keys gets the home slot.
        for (int i = oldKeys.Length - 1; i >= 0; i--)
            if (!isFree(oldKeys[i]))
                _values[place(oldKeys[i])] = oldValues[i];
    }

    public override void clear()
    {
        if (_size == 0)
            return;
        base.clear();
        clearSlots();
    }

    protected void clearSlots()
    {
        Array.Fill(_set, _freeValue);
        Array.Clear(_values);
    }

    protected override void moveValue(int from, int to) => _values[to] = _values[from];

    protected override void clearValue(int index) => _values[index] = default!;

    // ---- one key ----

    /// <summary>Adds a pair and answers −1, or answers the slot of a key already there and changes nothing.</summary>
    public int insert(K key, V value)
    {
        if (!tryOccupy(key, out int slot))
            return slot;
        _values[slot] = value;
        postInsertHook(slot);
        return -1;
    }

    /// <summary>Adds a pair or replaces the value of its key.</summary>
    public void put(K key, V value)
    {
        int slot = insert(key, value);
        if (slot >= 0)
            _values[slot] = value;
    }

    /// <summary>The key's value; null, 0 or false if it has none.</summary>
    public V? get(K key)
    {
        if (refuse(key) || _size == 0)
            return default;
        int slot = index(key);
        return slot < 0 ? default : _values[slot];
    }

    public V? this[K key]
    {
        get => get(key);
        set => put(key, value!);
    }

    public V getOrDefault(K key, V defaultValue)
    {
        int slot = _size == 0 ? -1 : index(key);
        return slot < 0 ? defaultValue : _values[slot];
    }

    public bool tryGetValue(K key, [System.Diagnostics.CodeAnalysis.MaybeNullWhen(false)] out V value)
    {
        int slot = _size == 0 ? -1 : index(key);
        value = slot < 0 ? default : _values[slot];
        return slot >= 0;
    }

    /// <summary>Removes a key and answers the value that it had.</summary>
    public V? remove(K key)
    {
        int slot = _size == 0 ? -1 : index(key);
        if (slot < 0)
            return default;
        V value = _values[slot];
        removeAt(slot);
        return value;
    }

    /// <summary>Adds a pair if its key is new; else answers the value that is there.</summary>
    public V? putIfAbsent(K key, V value)
    {
        int slot = insert(key, value);
        return slot < 0 ? default : _values[slot];
    }

    /// <summary>The key's value; if it has none, the one that the function makes, which is then kept.</summary>
    public V? computeIfAbsent(K key, Func<K, V?> mappingFunction)
    {
        if (refuse(key))
            return default;
        V? value = getOrDefault(key, default!);
        if (!isDefault(value))
            return value;
        value = mappingFunction(key);
        if (isDefault(value))
            return default;
        put(key, value!);
        return value;
    }

    /// <summary>Some value that isn't the default.</summary>
    public V? getEver()
    {
        if (_size != 0)
            for (int i = _values.Length - 1; i >= 0; i--)
                if (!isDefault(_values[i]))
                    return _values[i];
        return default;
    }

    protected static bool isDefault(V? value) => typeof(V).IsValueType ? EqualityComparer<V>.Default.Equals(default, value) : value is null;

    // ---- all of them ----

    /// <summary>Puts all pairs of another map.</summary>
    public void putAll(ValueTable<K, V, Kind> dic)
    {
        if (dic._size == 0)
            return;
        K[] keys = dic._set;
        for (int i = keys.Length - 1; i >= 0; i--)
            if (!dic.isFree(keys[i]))
                put(keys[i], dic._values[i]);
    }

    public void addAll(Dictionary<K, V> map)
    {
        ensureCapacity(map.Count);
        foreach ((K key, V value) in map)
            put(key, value);
    }

    public Dictionary<K, V> toNatureMap()
    {
        var map = new Dictionary<K, V>(_size);
        for (int i = _set.Length - 1; i >= 0; i--)
            if (!isFree(_set[i]))
                map.Add(_set[i], _values[i]);
        return map;
    }

    /// <summary>Makes an empty map of the same kind a copy of this one, slot for slot.</summary>
    protected T copyTo<T>(T map) where T : ValueTable<K, V, Kind>
    {
        if (_size == 0)
            return map;
        map._set = (K[])_set.Clone();
        map._values = (V[])_values.Clone();
        map._freeValue = _freeValue;
        map.copyBase(this);
        return map;
    }

    /// <summary>The values that aren't null, from the top slot down.</summary>
    public SList<V> getValueList()
    {
        var list = new SList<V>(_size);
        for (int i = _values.Length - 1; i >= 0; i--)
            if (!isDefault(_values[i]))
                list.add(_values[i]);
        return list;
    }

    public V[] getValueArr()
    {
        var arr = new V[_size];
        int n = 0;
        for (int i = _values.Length - 1; i >= 0; i--)
            if (!isDefault(_values[i]))
                arr[n++] = _values[i];
        return arr;
    }

    // ---- walks: the plain ones report a change of the map, those ending in S stand the removal of the current entry ----

    public void forEach(Action<K, V> consumer)
    {
        if (_size == 0)
            return;
        K[] keys = _set;
        V[] values = _values;
        K free = _freeValue;
        int version = _version;
        for (int i = keys.Length - 1; i >= 0; i--)
            if (!Kind.isEmpty(keys[i], free))
                consumer(keys[i], values[i]);
        if (version != _version)
            reportForeachChange();
    }

    /// <summary>Visits the values that aren't null, 0 or false.</summary>
    public void forEachValue(Action<V> consumer)
    {
        if (_size == 0)
            return;
        V[] values = _values;
        int version = _version;
        for (int i = values.Length - 1; i >= 0; i--)
            if (!isDefault(values[i]))
                consumer(values[i]);
        if (version != _version)
            reportForeachChange();
    }

    public void forEachS(Action<K, V> consumer)
    {
        V[] values = _values;
        for (SlotWalk<K, Kind> at = walk(); at.next();)
            consumer(at.key, values[at.slot]);
    }

    public void forEachValueS(Action<V> consumer)
    {
        V[] values = _values;
        for (SlotWalk<K, Kind> at = walk(); at.next();)
            consumer(values[at.slot]);
    }

    /// <summary>Empties the map and hands over its values.</summary>
    public void forEachValueAndClear(Action<V> consumer)
    {
        if (_size == 0)
            return;
        justClearSize();
        K[] keys = _set;
        V[] values = _values;
        for (int i = keys.Length - 1; i >= 0; i--)
        {
            if (isFree(keys[i]))
                continue;
            consumer(values[i]);
            keys[i] = _freeValue;
            values[i] = default!;
        }
    }

    /// <summary>The map's pairs, for loops.</summary>
    public EntrySet entrySet() => _entrySet ??= new EntrySet(this);

    public struct Entry
    {
        public K key;
        public V value;
    }

    public sealed class EntrySet : IEnumerable<Entry>
    {
        private readonly ValueTable<K, V, Kind> _map;

        internal EntrySet(ValueTable<K, V, Kind> map) => _map = map;

        public EntryIterator GetEnumerator() => new(_map);
        IEnumerator<Entry> IEnumerable<Entry>.GetEnumerator() => GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    }

    public struct EntryIterator : IEnumerator<Entry>
    {
        private readonly V[] _tValues;
        private SlotWalk<K, Kind> _walk;
        private Entry _entry;

        internal EntryIterator(ValueTable<K, V, Kind> map)
        {
            _walk = map.walk();
            _tValues = map._values;
            _entry.key = map._freeValue;
            _entry.value = default!;
        }

        public readonly Entry Current => _entry;
        readonly object IEnumerator.Current => _entry;

        public bool MoveNext()
        {
            if (!_walk.next())
            {
                _entry.value = default!;
                return false;
            }
            _entry.key = _walk.key;
            _entry.value = _tValues[_walk.slot];
            return true;
        }

        public readonly void Reset() { }
        public readonly void Dispose() { }
    }

    /// <summary>Loops over the values.</summary>
    public struct ForEachIterator : IEnumerator<V>
    {
        private readonly V[] _tValues;
        private SlotWalk<K, Kind> _walk;
        private V _v;

        internal ForEachIterator(ValueTable<K, V, Kind> map)
        {
            _walk = map.walk();
            _tValues = map._values;
            _v = default!;
        }

        public readonly V Current => _v;
        readonly object? IEnumerator.Current => _v;

        public bool MoveNext()
        {
            if (_walk.next())
            {
                _v = _tValues[_walk.slot];
                return true;
            }
            _v = default!;
            return false;
        }

        public readonly void Reset() { }
        public readonly void Dispose() { }
    }
}
