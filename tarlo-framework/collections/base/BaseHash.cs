namespace TarloEngine;

/// <summary>
/// Base of every map and set. They are open tables: a key lies at its home slot or, if that was taken, further down.
/// At most half of the slots are taken. Where an entry lies, and so the order in which loops meet the entries, follows
/// from the keys and from the order in which they came and went, and from nothing else.
/// </summary>
public abstract class BaseHash
{
    protected const int _minCapacity = 4;

    protected int _size;
    protected int _capacity;
    /// <summary>Counts the changes, so that a walk can tell that its table has changed.</summary>
    protected int _version;
    /// <summary>No key lies further below its home slot.</summary>
    protected int _farthest;
    /// <summary>A slot known to be free, or −1.</summary>
    private int _lastFreeIndex = -1;

    public virtual int Count => _size;
    public int size() => _size;
    public int length() => _size;
    public int capacity() => _capacity;
    public bool isEmpty() => _size == 0;

    /// <summary>The capacity that a request gets: a power of two. One whose slots no array can hold is refused here, before anything changes.</summary>
    public int countCapacity(int capacity) => Math.Max(checked(MathUtils.getPowerOf2(capacity) * 2) / 2, _minCapacity);

    // ---- the hashes; their exact values decide the order of every loop ----

    public static int hashInt(int arg)
    {
        int a = arg * unchecked((int)0x9E3779B9);
        return a ^ (a >> 16);
    }

    public static int hashLong(long arg)
    {
        long x = arg * unchecked((long)0x9E3779B97F4A7C15);
        long h = x ^ (x >> 32);
        return (int)(h ^ (h >> 16));
    }

    public static int hashChar(char arg)
    {
        int a = arg * unchecked((int)0x9E3779B9);
        return a ^ (a >> 10);
    }

    /// <summary>Mixes the hash code of any other key.</summary>
    public static int hashObj(int hashCode) => hashCode ^ (hashCode >> 16);

    // ---- size ----

    /// <summary>Makes new, empty slots for a capacity.</summary>
    public abstract void init(int capacity);

    /// <summary>Moves the entries into a table of another capacity.</summary>
    public virtual void rehash(int newCapacity)
    {
        _version++;
        _lastFreeIndex = -1;
    }

    public virtual void clear() => justClearSize();

    /// <summary>Counts as empty; the slots are the caller's business.</summary>
    public void justClearSize()
    {
        _size = 0;
        _version++;
        _lastFreeIndex = -1;
    }

    public void minusSize() => _size--;

    /// <summary>Empties the table and gives its room back.</summary>
    public void reset()
    {
        if (_size != 0)
            justClearSize();
        else if (_capacity == _minCapacity)
            return;
        _lastFreeIndex = -1;
        init(_minCapacity);
    }

    /// <summary>Makes room for so many entries at once.</summary>
    public void ensureCapacity(int capacity)
    {
        if (_capacity < capacity)
            rehash(countCapacity(capacity));
    }

    /// <summary>Gives back room that the entries don't need.</summary>
    public void shrink()
    {
        if (_size == 0)
            reset();
        else if (countCapacity(_size) is var fitting && fitting < _capacity)
            rehash(fitting);
    }

    public void copyBase(BaseHash target)
    {
        _size = target._size;
        _capacity = target._capacity;
        _farthest = target._farthest;
        _version = 0;
    }

    // ---- called after each change ----

    protected void postInsertHook(int index)
    {
        _version++;
        if (_lastFreeIndex == index)
            _lastFreeIndex = -1;
        if (++_size > _capacity)
            rehash(checked(_capacity * 2));
    }

    protected void postRemoveHook(int index)
    {
        _size--;
        _version++;
        if (_lastFreeIndex < index)
            _lastFreeIndex = -1;
    }

    protected void clearKeepingFreeIndex()
    {
        _size = 0;
        _version++;
    }

    /// <summary>The free slot from which a safe walk starts; −1 for an empty table.</summary>
    public int getLastFreeIndex()
    {
        if (_size == 0)
            return -1;
        if (_lastFreeIndex == -1)
            _lastFreeIndex = toGetLastFreeIndex();
        return _lastFreeIndex;
    }

    /// <summary>The highest free slot.</summary>
    protected abstract int toGetLastFreeIndex();

    protected static void getLastFreeIndexError() => Ctrl.errorLog("impossible");

    protected static void reportForeachChange() => Ctrl.throwError("ForeachModificationException");
}
