namespace TarloEngine;

/// <summary>The slots of a map or set: finding, placing and removing keys, and walking them.</summary>
public abstract class KeyTable<K, Kind> : BaseHash where Kind : struct, IKeyKind<K>
{
    protected K[] _set = [];
    /// <summary>The key that marks an empty slot.</summary>
    protected K _freeValue = default!;

    /// <summary>The table's own slots, not a copy; an empty one holds <see cref="getFreeValue"/>. Fetch them again after an insertion.</summary>
    public K[] getKeys() => _set;

    public K getFreeValue() => _freeValue;

    protected bool isFree(K key) => Kind.isEmpty(key, _freeValue);

    public override void init(int capacity)
    {
        _set = new K[capacity * 2];
        _capacity = capacity;
        _farthest = 0;
        if (Kind.isMovable && !Kind.isEmpty(default!, _freeValue))
            Array.Fill(_set, _freeValue);
    }

    /// <summary>The slot of a key, or −1.</summary>
    public int index(K key)
    {
        if (isFree(key))
            return -1;
        K[] set = _set;
        int mask = set.Length - 1;
        for (int i = Kind.hash(key) & mask; ; i = (i - 1) & mask)
        {
            if (Kind.same(set[i], key))
                return i;
            if (isFree(set[i]))
                return -1;
        }
    }

    public bool contains(K key) => !refuse(key) && _size != 0 && index(key) >= 0;

    /// <summary>Reports a key that this table can't hold.</summary>
    protected bool refuse(K key)
    {
        if (Kind.isMovable || !isFree(key))
            return false;
        Ctrl.throwError("key不能为空");
        return true;
    }

    /// <summary>
    /// Puts a new key into its slot; <see cref="BaseHash.postInsertHook"/> must follow. False for a key that was there already,
    /// with its slot, and for one that this table can't hold, with −1.
    /// </summary>
    protected bool tryOccupy(K key, out int slot)
    {
        slot = -1;
        if (refuse(key) || !makeStorable(key))
            return false;
        K[] set = _set;
        int mask = set.Length - 1;
        int home = Kind.hash(key) & mask, i = home;
        while (!isFree(set[i]) && !Kind.same(set[i], key))
            i = (i - 1) & mask;
        slot = i;
        if (!isFree(set[i]))
            return false;
        set[i] = key;
        _farthest = Math.Max(_farthest, (home - i) & mask);
        return true;
    }

    /// <summary>Puts a key that is known to be new into its slot of fresh slots.</summary>
    protected int place(K key)
    {
        K[] set = _set;
        int mask = set.Length - 1;
        int home = Kind.hash(key) & mask, i = home;
        while (!isFree(set[i]))
            i = (i - 1) & mask;
        set[i] = key;
        _farthest = Math.Max(_farthest, (home - i) & mask);
        return i;
    }

    /// <summary>Empties a slot and moves up what had to lie below it, so that every key stays within reach of its home slot.</summary>
    protected void removeAt(int index)
    {
        K[] set = _set;
        int mask = set.Length - 1;
        int gap = index;
        int distance = 1;
        // Serial numbers fill long rows of slots, each key at its home: then there is nothing to move.
        for (int i = (index - 1) & mask; distance <= _farthest && !isFree(set[i]); i = (i - 1) & mask)
        {
            if (((Kind.hash(set[i]) - i) & mask) >= distance)
            {
                set[gap] = set[i];
                moveValue(i, gap);
                gap = i;
                distance = 1;
                continue;
            }
            distance++;
            if (i == index + 1)
                reportRemoveLoop();
        }
        set[gap] = _freeValue;
        clearValue(gap);
        postRemoveHook(gap);
    }

    protected virtual void moveValue(int from, int to) { }
    protected virtual void clearValue(int index) { }

    protected virtual void reportRemoveLoop() => Ctrl.throwError("ConcurrentModificationException");

    protected override int toGetLastFreeIndex()
    {
        for (int i = _set.Length - 1; i >= 0; i--)
            if (isFree(_set[i]))
                return i;
        getLastFreeIndexError();
        return -1;
    }

    // ---- the mark of empty slots ----

    /// <summary>Makes sure that a key about to be added isn't the mark of empty slots. False if there is no other mark left.</summary>
    private bool makeStorable(K key)
    {
        if (!Kind.isMovable || !isFree(key))
            return true;
        if (_size >= Kind.maxKeys)
        {
            Ctrl.throwError("容器已满");
            return false;
        }
        changeFree();
        return true;
    }

    /// <summary>A value that could mark empty slots.</summary>
    public K findNewFreeOrRemoved()
    {
        while (true)
        {
            K candidate = Kind.fromRandom(MathUtils.randomInt());
            if (!isFree(candidate) && index(candidate) < 0)
                return candidate;
        }
    }

    /// <summary>Marks the empty slots with another value.</summary>
    public K changeFree()
    {
        K mark = findNewFreeOrRemoved();
        ObjectUtils.arrayReplace(_set, _freeValue, mark);
        return _freeValue = mark;
    }

    // ---- walks ----

    /// <summary>A walk that stands the removal of the key it is at.</summary>
    protected SlotWalk<K, Kind> walk() => new(_set, _freeValue, getLastFreeIndex());

    /// <summary>Copies the keys into an empty set, slot for slot.</summary>
    protected T copyKeysTo<T>(T keySet) where T : KeySet<K, Kind>
    {
        if (_size != 0)
            keySet.take(this, (K[])_set.Clone(), _freeValue);
        return keySet;
    }

    /// <summary>The keys in ascending order.</summary>
    protected K[] copySortedKeys()
    {
        var keys = new K[_size];
        int n = 0;
        for (int i = _set.Length - 1; i >= 0; i--)
            if (!isFree(_set[i]))
                keys[n++] = _set[i];
        Array.Sort(keys, NaturalOrder<K>.comparer);
        return keys;
    }
}
