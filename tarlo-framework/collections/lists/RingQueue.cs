/*
 * Holds elements in an array used as a ring: offer writes at _end, poll reads at _start, and both
 * positions wrap through _mark. The mask works only while the capacity is a power of two, which
 * countCapacity and the doubling in addCapacity keep. _start equals _end both in an empty ring and
 * in a full one, so _size tells the two apart.
 */
using System.Collections;

namespace TarloEngine;

/// <summary>A queue over a ring that grows when it is full.</summary>
public abstract class RingQueue<V> : BaseQueue, IEnumerable<V>
{
    protected V[] _values = [];

    /// <summary>The queue's own ring, not a copy.</summary>
    public V[] getValues() => _values;

    public override void init(int capacity)
    {
        _values = capacity == 0 ? [] : new V[capacity];
        base.init(capacity);
        _mark = capacity - 1;
    }

    protected override void remake(int capacity)
    {
        V[] old = _values;
        int start = _start;
        init(capacity);
        copyInOrder(old, start, _values);
        _start = 0;
        // Elements that exactly fill the new ring send _end back to the front: 4 elements in 4
        // slots give 4 & 3 = 0.
        _end = _size & _mark;
    }

    /// <summary>Appends at the back.</summary>
    public bool offer(V v)
    {
        // Has to come first, since growing moves the elements and changes _end, and a queue
        // without room has no slot to write.
        addCapacity();
        _values[_end] = v;
        _end = (_end + 1) & _mark;
        _size++;
        return true;
    }

    /// <summary>Removes and answers the front element.</summary>
    public virtual V poll()
    {
        if (_size == 0)
            return default!;
        V v = _values[_start];
        _values[_start] = default!;
        _start = (_start + 1) & _mark;
        _size--;
        return v;
    }

    /// <summary>The element so many places behind the front.</summary>
    public V get(int index) => index < _size ? _values[(_start + index) & _mark] : default!;

    public override void clear()
    {
        if (_size == 0)
            return;
        Array.Clear(_values);
        _size = _start = _end = 0;
    }

    public void forEach(Action<V> consumer)
    {
        foreach (V v in this)
            consumer(v);
    }

    protected void copyInOrder(V[] ring, int start, V[] to)
    {
        // A ring of 8 with start 6 and 5 elements gives first = 2: slots 6 and 7 go to 0 and 1,
        // then slots 0 to 2 go to 2 to 4.
        int first = Math.Min(_size, ring.Length - start);
        Array.Copy(ring, start, to, 0, first);
        Array.Copy(ring, 0, to, first, _size - first);
    }

    public ForEachIterator GetEnumerator() => new(this);
    IEnumerator<V> IEnumerable<V>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Loops from front to back over what the queue held at the start.</summary>
    public struct ForEachIterator : IEnumerator<V>
    {
        private readonly V[] _tValues;
        private readonly int _tMark;
        private int _index;
        private int _left;
        private V _v;

        internal ForEachIterator(RingQueue<V> queue)
        {
            // Holds on to the array itself, so if the queue grows during the loop, the loop goes
            // on over the old ring.
            _tValues = queue._values;
            _tMark = queue._mark;
            _index = queue._start;
            _left = queue._size;
            _v = default!;
        }

        public readonly V Current => _v;
        readonly object? IEnumerator.Current => _v;

        public bool MoveNext()
        {
            if (_left == 0)
            {
                _v = default!;
                return false;
            }
            _left--;
            _v = _tValues[_index];
            _index = (_index + 1) & _tMark;
            return true;
        }

        public readonly void Reset() { }
        public readonly void Dispose() { }
    }
}
