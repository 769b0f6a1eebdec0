/*
 * Opens the ring at both ends: add and poll work on the usual sides, while unshift and pop step
 * _start or _end back by one. Its init keeps at least _minSize slots, so even a reset leaves a
 * usable ring. toList unrolls the ring into a list, front first.
 */
namespace TarloEngine;

/// <summary>The queue for any kind of element, open at both ends.</summary>
public class SQueue<V> : RingQueue<V>
{
    public SQueue() => init(_minSize);

    public SQueue(int capacity) => init(countCapacity(capacity));

    public override void init(int capacity) => base.init(Math.Max(capacity, _minSize));

    public void add(V v) => offer(v);

    /// <summary>Adds in front.</summary>
    public bool unshift(V v)
    {
        addCapacity();
        // From slot 0 the step back wraps to the last slot: in a ring of 4, (0 - 1) & 3 = 3.
        _start = (_start - 1) & _mark;
        _values[_start] = v;
        _size++;
        return true;
    }

    /// <summary>The front element.</summary>
    public V peek() => get(0);

    /// <summary>The back element.</summary>
    public V tail() => _size == 0 ? default! : get(_size - 1);

    /// <summary>Removes and answers the back element.</summary>
    public V pop()
    {
        if (_size == 0)
            return default!;
        _end = (_end - 1) & _mark;
        V v = _values[_end];
        _values[_end] = default!;
        _size--;
        return v;
    }

    public void removeFront(int len)
    {
        if (canRemove(len))
            while (len-- > 0)
                poll();
    }

    public void removeBack(int len)
    {
        if (canRemove(len))
            while (len-- > 0)
                pop();
    }

    public SList<V> toList()
    {
        var list = new SList<V>(_size);
        copyInOrder(_values, _start, list.getValues());
        list.justSetSize(_size);
        return list;
    }

    private bool canRemove(int len)
    {
        // An empty queue answers false without an error, whatever len is; only a len above a
        // nonzero size is reported.
        if (_size == 0 || len <= _size)
            return _size != 0;
        Ctrl.throwError("indexOutOfBound");
        return false;
    }
}
