using BenchmarkDotNet.Attributes;
using TarloEngine;

namespace Tarlo.Benchmarks;

/// <summary>Maps with whole numbers as keys, against the library's. No column but the first walk's may show memory.</summary>
[InProcess, MemoryDiagnoser]
public class CollectionsMaps
{
    private const int _count = 2000;

    private readonly IntObjectMap<string> _intMap = new();
    private readonly SMap<int, string> _map = new();
    private readonly Dictionary<int, string> _library = [];

    [GlobalSetup]
    public void setUp()
    {
        for (int i = 1; i <= _count; i++)
        {
            int key = i * 7919;
            _intMap.put(key, "");
            _map.put(key, "");
            _library.Add(key, "");
        }
    }

    [Benchmark]
    public int getIntObjectMap()
    {
        int found = 0;
        for (int i = 1; i <= _count; i++)
            found += _intMap.get(i * 7919) == null ? 0 : 1;
        return found;
    }

    [Benchmark]
    public int getSMap()
    {
        int found = 0;
        for (int i = 1; i <= _count; i++)
            found += _map.get(i * 7919) == null ? 0 : 1;
        return found;
    }

    [Benchmark(Baseline = true)]
    public int getLibrary()
    {
        int found = 0;
        for (int i = 1; i <= _count; i++)
            found += _library.GetValueOrDefault(i * 7919) == null ? 0 : 1;
        return found;
    }

    [Benchmark]
    public void changeIntObjectMap()
    {
        for (int i = 1; i <= _count; i++)
        {
            _intMap.remove(i * 7919);
            _intMap.put(i * 7919, "");
        }
    }

    [Benchmark]
    public void changeLibrary()
    {
        for (int i = 1; i <= _count; i++)
        {
            _library.Remove(i * 7919);
            _library[i * 7919] = "";
        }
    }

    [Benchmark]
    public int walkIntObjectMap()
    {
        int length = 0;
        foreach (string value in _intMap)
            length += value.Length;
        return length;
    }

    [Benchmark]
    public int walkLibrary()
    {
        int length = 0;
        foreach (string value in _library.Values)
            length += value.Length;
        return length;
    }
}

/// <summary>Maps and sets with texts as keys.</summary>
[InProcess, MemoryDiagnoser]
public class CollectionsTexts
{
    private readonly string[] _keys = [.. Enumerable.Range(0, 2000).Select(i => "key" + i * 7919)];
    private readonly SMap<string, string> _map = new();
    private readonly SSet<string> _set = new();
    private readonly Dictionary<string, string> _library = [];
    private readonly HashSet<string> _librarySet = [];

    [GlobalSetup]
    public void setUp()
    {
        foreach (string key in _keys)
        {
            _map.put(key, key);
            _set.add(key);
            _library.Add(key, key);
            _librarySet.Add(key);
        }
    }

    [Benchmark]
    public int map() => _keys.Count(_map.contains);

    [Benchmark(Baseline = true)]
    public int library() => _keys.Count(_library.ContainsKey);

    [Benchmark]
    public int set() => _keys.Count(_set.contains);

    [Benchmark]
    public int librarySet() => _keys.Count(_librarySet.Contains);
}

/// <summary>Lists and queues.</summary>
[InProcess, MemoryDiagnoser]
public class CollectionsLists
{
    private const int _count = 2000;

    private readonly SList<int> _list = new(_count);
    private readonly IntList _intList = new(_count);
    private readonly List<int> _library = new(_count);
    private readonly SQueue<int> _queue = new();
    private readonly Queue<int> _libraryQueue = new();

    [Benchmark]
    public int sList()
    {
        _list.clear();
        for (int i = 0; i < _count; i++)
            _list.add(i * 7919 % _count);
        int sum = 0;
        foreach (int value in _list)
            sum += value;
        return sum;
    }

    [Benchmark]
    public int intList()
    {
        _intList.clear();
        for (int i = 0; i < _count; i++)
            _intList.add(i * 7919 % _count);
        int sum = 0;
        foreach (int value in _intList)
            sum += value;
        return sum;
    }

    [Benchmark(Baseline = true)]
    public int libraryList()
    {
        _library.Clear();
        for (int i = 0; i < _count; i++)
            _library.Add(i * 7919 % _count);
        int sum = 0;
        foreach (int value in _library)
            sum += value;
        return sum;
    }

    [Benchmark]
    public int queue()
    {
        for (int i = 0; i < _count; i++)
            _queue.offer(i);
        int sum = 0;
        while (!_queue.isEmpty())
            sum += _queue.poll();
        return sum;
    }

    [Benchmark]
    public int libraryQueue()
    {
        for (int i = 0; i < _count; i++)
            _libraryQueue.Enqueue(i);
        int sum = 0;
        while (_libraryQueue.Count > 0)
            sum += _libraryQueue.Dequeue();
        return sum;
    }

    [Benchmark]
    public void sort()
    {
        sList();
        _list.sort((a, b) => a.CompareTo(b));
    }

    [Benchmark]
    public void librarySort()
    {
        libraryList();
        _library.Sort((a, b) => a.CompareTo(b));
    }
}
