namespace TarloEngine;

/// <summary>Base of the lists and queues: their size, and when their room grows and shrinks.</summary>
public abstract class BaseList
{
    protected const int _minSize = 4;

    protected int _capacity;
    protected int _size;

    public virtual int Count => _size;
    public int size() => _size;
    public int length() => _size;
    public int capacity() => _capacity;
    public bool isEmpty() => _size == 0;

    /// <summary>The room that a list of so many elements gets: a power of two.</summary>
    public static int countCapacity(int capacity) => Math.Max(MathUtils.getPowerOf2(capacity), _minSize);

    /// <summary>Makes new, empty room.</summary>
    public virtual void init(int capacity) => _capacity = capacity;

    /// <summary>Moves the elements into room of another size.</summary>
    protected virtual void remake(int capacity) { }

    public virtual void clear() => _size = 0;

    /// <summary>Empties the list and gives its room back.</summary>
    public virtual void reset()
    {
        if (_size == 0 && _capacity <= _minSize)
            return;
        _size = 0;
        init(0);
    }

    public void ensureCapacity(int capacity)
    {
        if (_capacity < capacity)
            remake(countCapacity(capacity));
    }

    /// <summary>Gives back room that the elements don't need.</summary>
    public void shrink()
    {
        if (_size == 0)
            reset();
        else if (countCapacity(_size) is var fitting && fitting < _capacity)
            remake(fitting);
    }

    /// <summary>Makes room for one, two or three more elements.</summary>
    protected void addCapacity(int n = 1)
    {
        if (_capacity == 0)
            init(_minSize);
        else if (_size + n > _capacity)
            remake(checked(_capacity * 2));
    }

    /// <summary>Sets the size alone; the elements are the caller's business.</summary>
    public void justClearSize() => _size = 0;

    /// <summary>Sets the size after the caller has filled the list's own array.</summary>
    public void justSetSize(int value) => _size = value;
}
