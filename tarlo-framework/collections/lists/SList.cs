namespace TarloEngine;

/// <summary>The growing list for any kind of element.</summary>
public class SList<V> : ArrayList<V>, ISList, ISList<V>
{
    public SList() => init(_minSize);

    public SList(int capacity) => init(countCapacity(capacity));

    public override void init(int capacity)
    {
        capacity = Math.Max(capacity, _minSize);
        _values = new V[capacity];
        base.init(capacity);
    }

    public V this[int index]
    {
        get => get(index);
        set => set(index, value);
    }

    public override void clear()
    {
        Array.Clear(_values, 0, _size);
        _size = 0;
    }

    /// <summary>For initialisers.</summary>
    public void Add(V v) => add(v);

    public V getLast() => _size == 0 ? default! : _values[_size - 1];

    /// <summary>Removes and answers the first element.</summary>
    public V shift() => remove(0);

    /// <summary>Removes the first element that equals the given one.</summary>
    public bool removeObj(V obj)
    {
        int index = indexOf(obj);
        if (index == -1)
            return false;
        remove(index);
        return true;
    }

    /// <summary>Removes the elements from one place up to, not including, another. False if the list has no such range.</summary>
    public bool removeRange(int from, int end)
    {
        if (from >= end || end > _size)
            return false;
        Array.Copy(_values, end, _values, from, _size - end);
        cutToLength(_size - (end - from));
        return true;
    }

    /// <summary>Lengthens the list; never shortens it.</summary>
    public void growSize(int size)
    {
        if (_size < size)
            setLength(size);
    }

    // ---- sorting: equal elements keep their order ----

    /// <summary>Sorts in ascending order.</summary>
    public void sort()
    {
        // Equal numbers can't be told apart, so the library's faster sort gives the same list.
        if (typeof(V).IsPrimitive)
            Array.Sort(_values, 0, _size);
        else
            sort(NaturalOrder<V>.comparer);
    }

    public void sort(IComparer<V> comparator) => sort(comparator.Compare);

    public void sort(Comparison<V> comparator) => StableSort.sort(_values, _size, comparator);

    // ---- walks ----

    public void reverseForEach(Action<V> consumer)
    {
        V[] values = _values;
        for (int i = _size - 1; i >= 0; i--)
            consumer(values[i]);
    }

    /// <summary>Visits the elements until the function answers true.</summary>
    public void some(Func<V, bool> consumer)
    {
        V[] values = _values;
        int size = _size;
        for (int i = 0; i < size && !consumer(values[i]); i++) { }
    }

    public void forEachAndClear(Action<V> consumer)
    {
        if (_size == 0)
            return;
        V[] values = _values;
        int size = _size;
        for (int i = 0; i < size; i++)
        {
            consumer(values[i]);
            values[i] = default!;
        }
        _size = 0;
    }

    // ---- copies ----

    public V[] getArr() => toArray();

    public void fillArray(V[] arr) => Array.Copy(_values, arr, _size);

    public void addAll(SList<V> list) => append(list._values, list._size);

    public SList<V> clone() => subList(0, _size);

    /// <summary>The elements from one place up to, not including, another.</summary>
    public SList<V> subList(int from, int end)
    {
        end = Math.Min(end, _size);
        from = Math.Max(from, 0);
        if (from > end)
            Ctrl.throwError("subList,数据非法", from, end);
        if (from >= end)
            return new SList<V>();
        var list = new SList<V>(end - from);
        Array.Copy(_values, from, list._values, 0, end - from);
        list._size = end - from;
        return list;
    }

    // ---- for callers that don't know the class ----

    void ISList<V>.Remove(V value) => removeObj(value);
    int ISList<V>.Add(V value) => addAndFind(value);
    void ISList.Remove(object? value) => removeObj((V)value!);
    int ISList.Add(object? value) => addAndFind((V)value!);
    void ISList.forEach(Action<object?> consumer) => forEach(value => consumer(value));

    object? ISList.this[int index]
    {
        get => get(index);
        set => set(index, (V)value!);
    }

    private int addAndFind(V value)
    {
        add(value);
        return indexOf(value);
    }
}
