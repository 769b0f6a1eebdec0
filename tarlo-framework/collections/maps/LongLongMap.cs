/*
 * Maps long to long on top of NumberMap and puts a pair loop of its own in place of the inherited
 * one. entrySet hands out one view per map, and each foreach over it gets its own
 * PlainEntryIterator. That iterator holds the arrays, free mark and version as they were at its
 * start, and compares versions once it has gone all the way round.
 */
using System.Collections;

namespace TarloEngine;

/// <summary>64-bit numbers by 64-bit number; an absent key counts as 0.</summary>
public class LongLongMap : NumberMap<long, long, LongKey>
{
    private PlainEntrySet? _entrySet;

    public LongLongMap() { }
    public LongLongMap(int capacity) : base(capacity) { }

    public LongSet getKeySet() => copyKeysTo(new LongSet());

    /// <summary>The map's pairs. Unlike the other maps' loops, this one doesn't stand removals: it may miss a pair, and reports the change at its end.</summary>
    public new PlainEntrySet entrySet() => _entrySet ??= new PlainEntrySet(this);

    protected override void reportRemoveLoop() => Ctrl.throwError("不能在遍历中删除");

    public sealed class PlainEntrySet : IEnumerable<Entry>
    {
        private readonly LongLongMap _map;

        internal PlainEntrySet(LongLongMap map) => _map = map;

        public PlainEntryIterator GetEnumerator() => new(_map);
        IEnumerator<Entry> IEnumerable<Entry>.GetEnumerator() => GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    }

    public struct PlainEntryIterator : IEnumerator<Entry>
    {
        private readonly LongLongMap _map;
        private readonly long[] _tSet;
        private readonly long[] _tValues;
        private readonly long _tFv;
        private readonly int _tVersion;
        private readonly int _tSafeIndex;
        private int _index;
        private Entry _entry;

        internal PlainEntryIterator(LongLongMap map)
        {
            _map = map;
            _tSet = map._set;
            _tValues = map.getValues();
            _tFv = map._freeValue;
            _tVersion = map._version;
            _index = _tSafeIndex = map.getLastFreeIndex();
        }

        public readonly Entry Current => _entry;
        readonly object IEnumerator.Current => _entry;

        public bool MoveNext()
        {
            if (_tSafeIndex == -1)
                return false;
            // Steps down and wraps from 0 to the top, which needs a power-of-two length: with 8
            // slots and a start at 3 it visits 2, 1, 0, 7, 6, 5, 4 and stops at 3. The start slot
            // is not read, being free.
            while ((_index = (_index - 1) & (_tSet.Length - 1)) != _tSafeIndex)
            {
                if (_tSet[_index] == _tFv)
                    continue;
                _entry = new Entry { key = _tSet[_index], value = _tValues[_index] };
                return true;
            }
            // Reached only when the walk completes, so a loop left by break reports nothing.
            if (_map._version != _tVersion)
                reportForeachChange();
            return false;
        }

        public readonly void Reset() { }
        public readonly void Dispose() { }
    }
}
