namespace TarloData;

/// <summary>A map that also keeps its keys in an order of their own: as they came, or as they were last sorted.</summary>
[JsonRecord]
public partial class SortMap<K, V> where K : notnull
{
    private const int _minCapacity = 128;

    public SMap<K, V> dict;
    public SList<K> kList;

    public SortMap() : this(_minCapacity) { }

    public SortMap(int capacity)
    {
        dict = new SMap<K, V>(capacity);
        kList = new SList<K>(dict.capacity());
    }

    public V? this[K key]
    {
        get => get(key);
        set => add(key, value!);
    }

    public int count => kList.size();

    /// <summary>Adds a pair at the end, or replaces the value of a key that is there.</summary>
    public void add(K key, V value)
    {
        int before = dict.size();
        dict.put(key, value);
        // A key that the map refuses must not stay in the list alone.
        if (dict.size() > before)
            kList.add(key);
    }

    public V? get(K key) => dict.get(key);

    public K getK(int index) => kList.get(index);

    public V? getV(int index) => get(getK(index));

    /// <summary>True only for a value that isn't null.</summary>
    public bool tryGetValue(K key, out V? value)
    {
        value = get(key);
        return value != null;
    }

    public bool contains(K key) => kList.contains(key);

    public bool remove(K key)
    {
        if (!kList.removeObj(key))
            return false;
        dict.remove(key);
        return true;
    }

    public void clear()
    {
        dict.clear();
        kList.clear();
    }

    /// <summary>The keys in their order; the map's own list.</summary>
    public SList<K> getKeys() => kList;

    /// <summary>The map's value slots; empty ones hold null.</summary>
    public V[] getValues() => dict.getValues();

    public void sort(Comparison<V> comparison) => kList.sort((a, b) => comparison(dict.get(a)!, dict.get(b)!));

    public void forEach(Action<K, V> action)
    {
        foreach (K key in kList)
            action(key, dict.get(key)!);
    }

    public void forEachValue(Action<V> action)
    {
        foreach (K key in kList)
            action(dict.get(key)!);
    }
}
