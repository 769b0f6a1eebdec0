namespace TarloEngine;

/// <summary>A list of numbers or characters. It has no room of its own until the first element comes.</summary>
public abstract class PrimitiveList<V> : ArrayList<V> where V : struct, IComparable<V>
{
    protected PrimitiveList() { }

    protected PrimitiveList(int capacity) => init(countCapacity(capacity));

    public override void init(int capacity)
    {
        _values = capacity == 0 ? [] : new V[capacity];
        base.init(capacity);
    }

    public V this[int index] => get(index);

    public void add2(V v1, V v2)
    {
        addCapacity(2);
        _values[_size++] = v1;
        _values[_size++] = v2;
    }

    public void add3(V v1, V v2, V v3)
    {
        addCapacity(3);
        _values[_size++] = v1;
        _values[_size++] = v2;
        _values[_size++] = v3;
    }

    /// <summary>Sorts in ascending order.</summary>
    public void sort() => Array.Sort(_values, 0, _size);
}
