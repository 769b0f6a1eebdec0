namespace TarloEngine;

/// <summary>
/// The safe walk: starts below a free slot, goes down to the lowest, then from the top down to that free slot.
/// Removing the entry it is at can only move up entries that still lie ahead, so none is missed and none comes twice.
/// </summary>
public struct SlotWalk<K, Kind> where Kind : struct, IKeyKind<K>
{
    private readonly K[] _set;
    private readonly K _freeValue;
    private readonly int _freeIndex;
    private int _index;
    private K _key;

    internal SlotWalk(K[] set, K freeValue, int freeIndex)
    {
        _set = set;
        _freeValue = freeValue;
        _freeIndex = freeIndex;
        // An empty table has no free index; the walk then ends at once.
        _index = Math.Max(freeIndex, 0);
        _key = freeValue;
    }

    /// <summary>The slot that the walk is at.</summary>
    public readonly int slot => _index;
    public readonly K key => _key;

    public bool next()
    {
        // The entry has gone, and another may have taken its slot.
        if (!Kind.isEmpty(_key, _freeValue) && !Kind.same(_set[_index], _key))
            _index++;
        if (_index <= _freeIndex)
        {
            while (--_index >= 0)
                if (take())
                    return true;
            _index = _set.Length;
        }
        while (--_index > _freeIndex)
            if (take())
                return true;
        _key = _freeValue;
        return false;
    }

    private bool take()
    {
        if (Kind.isEmpty(_set[_index], _freeValue))
            return false;
        _key = _set[_index];
        return true;
    }
}
