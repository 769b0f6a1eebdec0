using System.Collections;

namespace TarloEngine;

/// <summary>What all lists do with the array that holds their elements.</summary>
public abstract class ArrayList<V> : BaseList, IEnumerable<V>
{
    protected V[] _values = [];

    /// <summary>The list's own array, not a copy; its elements lie below the size.</summary>
    public V[] getValues() => _values;

    protected override void remake(int capacity)
    {
        V[] old = _values;
        init(capacity);
        Array.Copy(old, _values, _size);
    }

    // ---- adding ----

    public void add(V value)
    {
        if (_size == _capacity)
            addCapacity();
        _values[_size++] = value;
    }

    public void addArr(V[] arr) => append(arr, arr.Length);

    protected void append(V[] from, int count)
    {
        ensureCapacity(checked(_size + count));
        Array.Copy(from, 0, _values, _size, count);
        _size += count;
    }

    /// <summary>Appends the elements of one of the library's lists.</summary>
    public void addAll(List<V> list)
    {
        ensureCapacity(list.Count);
        foreach (V value in list)
            add(value);
    }

    /// <summary>Adds in front.</summary>
    public void unshift(V value) => insert(0, value);

    public void insert(int offset, V value)
    {
        if (offset >= _size)
        {
            add(value);
            return;
        }
        addCapacity();
        Array.Copy(_values, offset, _values, offset + 1, _size - offset);
        _values[offset] = value;
        _size++;
    }

    // ---- one element ----

    /// <summary>An index past the end is reported, then read all the same.</summary>
    public V get(int index)
    {
        if (index >= _size)
            Ctrl.throwError("indexOutOfBound");
        return _values[index];
    }

    public void set(int index, V value)
    {
        if (index >= _size)
            Ctrl.throwError("indexOutOfBound");
        _values[index] = value;
    }

    /// <summary>The element without any check.</summary>
    public V justGet(int index) => _values[index];

    /// <summary>Removes and answers an element; the later ones move up.</summary>
    public V remove(int index)
    {
        if (_size == 0)
            return default!;
        V value = _values[index];
        _size--;
        Array.Copy(_values, index + 1, _values, index, Math.Max(0, _size - index));
        _values[_size] = default!;
        return value;
    }

    /// <summary>Removes and answers the last element.</summary>
    public V pop()
    {
        if (_size == 0)
            return default!;
        V value = _values[--_size];
        _values[_size] = default!;
        return value;
    }

    // ---- searching ----

    public int indexOf(V value) => indexOf(0, value);

    /// <summary>The first place from an offset on, or −1.</summary>
    public int indexOf(int offset, V value) => offset >= _size ? -1 : Array.IndexOf(_values, value, offset, _size - offset);

    public int lastIndexOf(V value) => lastIndexOf(_size - 1, value);

    /// <summary>The last place up to an offset, or −1.</summary>
    public int lastIndexOf(int offset, V value) => _size == 0 || offset < 0 ? -1 : Array.LastIndexOf(_values, value, offset, offset + 1);

    public bool contains(V value) => indexOf(value) != -1;

    // ---- length ----

    /// <summary>Cuts or lengthens the list.</summary>
    public void setLength(int length)
    {
        ensureCapacity(length);
        cutToLength(length);
        _size = length;
    }

    /// <summary>Lengthens the list with defaults; never shortens it.</summary>
    public void ensureLength(int length)
    {
        ensureCapacity(length);
        if (_size >= length)
            return;
        Array.Clear(_values, _size, length - _size);
        _size = length;
    }

    /// <summary>Shortens the list; never lengthens it.</summary>
    public void cutToLength(int length)
    {
        if (length >= _size)
            return;
        Array.Clear(_values, length, _size - length);
        _size = length;
    }

    // ---- all of them; a walk sees the elements that were there when it began ----

    public V[] toArray() => _size == 0 ? [] : _values.AsSpan(0, _size).ToArray();

    public List<V> toNatureList() => [.. _values.AsSpan(0, _size)];

    public void forEach(Action<V> consumer)
    {
        V[] values = _values;
        int size = _size;
        for (int i = 0; i < size; i++)
            consumer(values[i]);
    }

    public ForEachIterator GetEnumerator() => new(this);
    IEnumerator<V> IEnumerable<V>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct ForEachIterator : IEnumerator<V>
    {
        private readonly V[] _tValues;
        private readonly int _tSize;
        private int _index;
        private V _v;

        internal ForEachIterator(ArrayList<V> list)
        {
            _tValues = list._values;
            _tSize = list._size;
            _v = default!;
        }

        public readonly V Current => _v;
        readonly object? IEnumerator.Current => _v;

        public bool MoveNext()
        {
            int index = _index;
            V[] values = _tValues;
            if ((uint)index < (uint)_tSize && (uint)index < (uint)values.Length)
            {
                _v = values[index];
                _index = index + 1;
                return true;
            }
            _v = default!;
            return false;
        }

        public readonly void Reset() { }
        public readonly void Dispose() { }
    }
}
