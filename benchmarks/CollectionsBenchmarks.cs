/*
 * Compares the engine's maps, sets, lists and queues with those of .NET on equal data. Keys.make
 * supplies the numbers, setup fills the collections with them, and each benchmark is compared with
 * the baseline of its own category. Benchmarks that change a collection leave it with the same
 * contents, so invocations can follow each other in any number. Reading benchmarks return a sum,
 * so that the loop's work is used and cannot be dropped by the JIT.
 */
using BenchmarkDotNet.Attributes;
using TarloEngine;

namespace Tarlo.Benchmarks;

/// <summary>The two kinds of keys that a game has: serial numbers, one after the other, and numbers without any order.</summary>
internal static class Keys
{
    public const string serial = "serial", random = "random";

    private const int _firstSerial = 10_001;

    /// <summary>
    /// Gives the same distinct keys on each call, since the random kind starts from a fixed seed.
    /// Any kind other than serial is treated as random. For a count of 2,000 the serial keys run
    /// from 10,001 to 12,000.
    /// </summary>
    public static int[] make(string kind, int count)
    {
        if (kind == serial)
            return [.. Enumerable.Range(_firstSerial, count)];
        var chance = new Random(1);
        // The set swallows repeated draws, so the loop goes on until there are count different
        // keys. The fill in setup needs this, because Dictionary.Add throws on a key it already
        // has.
        var keys = new HashSet<int>();
        while (keys.Count < count)
            keys.Add(chance.Next());
        return [.. keys];
    }
}

/// <summary>Maps with numbers as keys against the library's. Nothing here may allocate.</summary>
[Config(typeof(SideBySide))]
public class CollectionsIntMaps
{
    private const int _count = 2000;

    /// <summary>
    /// Filled in setup and not here, because the kind of keys is only known once the parameter has
    /// been set.
    /// </summary>
    private int[] _keys = [];
    private readonly IntObjectMap<string> _intObjectMap = new();
    private readonly SMap<int, string> _sMap = new();
    private readonly Dictionary<int, string> _library = [];

    [Params(Keys.serial, Keys.random)]
    public string keys = "";

    [GlobalSetup]
    public void setUp()
    {
        _keys = Keys.make(keys, _count);
        foreach (int key in _keys)
        {
            _intObjectMap.put(key, "v");
            _sMap.put(key, "v");
            _library.Add(key, "v");
        }
    }

    /// <summary>
    /// Every look-up is a hit. Each value is one letter long, so the sum comes to 2,000, and
    /// reading the length makes sure that the found object is really touched.
    /// </summary>
    [Benchmark, BenchmarkCategory("look-up")]
    public int intObjectMapGet()
    {
        int sum = 0;
        foreach (int key in _keys)
            sum += _intObjectMap.get(key)!.Length;
        return sum;
    }

    [Benchmark, BenchmarkCategory("look-up")]
    public int sMapGet()
    {
        int sum = 0;
        foreach (int key in _keys)
            sum += _sMap.get(key)!.Length;
        return sum;
    }

    [Benchmark(Baseline = true), BenchmarkCategory("look-up")]
    public int libraryGet()
    {
        int sum = 0;
        foreach (int key in _keys)
            sum += _library[key].Length;
        return sum;
    }

    /// <summary>
    /// Each key is put back straight after its removal, so the map never holds fewer than 1,999
    /// entries and ends as it began. This measures changes in a full map, not growth.
    /// </summary>
    [Benchmark, BenchmarkCategory("remove and put")]
    public void intObjectMapChange()
    {
        foreach (int key in _keys)
        {
            _intObjectMap.remove(key);
            _intObjectMap.put(key, "v");
        }
    }

    [Benchmark, BenchmarkCategory("remove and put")]
    public void sMapChange()
    {
        foreach (int key in _keys)
        {
            _sMap.remove(key);
            _sMap.put(key, "v");
        }
    }

    [Benchmark(Baseline = true), BenchmarkCategory("remove and put")]
    public void libraryChange()
    {
        foreach (int key in _keys)
        {
            _library.Remove(key);
            // The key has just been removed, so the indexer inserts a new entry here and does not
            // overwrite one.
            _library[key] = "v";
        }
    }

    /// <summary>
    /// Walking the engine's maps directly yields their values, which is why the library's side
    /// walks Values and not its pairs.
    /// </summary>
    [Benchmark, BenchmarkCategory("walk")]
    public int intObjectMapWalk()
    {
        int sum = 0;
        foreach (string value in _intObjectMap)
            sum += value.Length;
        return sum;
    }

    [Benchmark, BenchmarkCategory("walk")]
    public int sMapWalk()
    {
        int sum = 0;
        foreach (string value in _sMap)
            sum += value.Length;
        return sum;
    }

    [Benchmark(Baseline = true), BenchmarkCategory("walk")]
    public int libraryWalk()
    {
        int sum = 0;
        foreach (string value in _library.Values)
            sum += value.Length;
        return sum;
    }
}

/// <summary>Maps and sets with texts as keys.</summary>
[Config(typeof(SideBySide))]
public class CollectionsTextKeys
{
    private string[] _keys = [];
    private readonly SMap<string, string> _sMap = new();
    private readonly SSet<string> _sSet = new();
    private readonly Dictionary<string, string> _library = [];
    private readonly HashSet<string> _librarySet = [];

    [Params(Keys.serial, Keys.random)]
    public string keys = "";

    [GlobalSetup]
    public void setUp()
    {
        // Turns a number such as 10001 into "key10001". The texts are built once, and look-ups use
        // the same string objects that the maps were filled with, so no text is created while
        // measuring.
        _keys = [.. Keys.make(keys, 2000).Select(key => "key" + key)];
        foreach (string key in _keys)
        {
            // The key serves as its own value, so in the serial case the look-ups add up to 2,000
            // times 8 letters, 16,000.
            _sMap.put(key, key);
            _sSet.add(key);
            _library.Add(key, key);
            _librarySet.Add(key);
        }
    }

    [Benchmark, BenchmarkCategory("map look-up")]
    public int sMapGet()
    {
        int sum = 0;
        foreach (string key in _keys)
            sum += _sMap.get(key)!.Length;
        return sum;
    }

    [Benchmark(Baseline = true), BenchmarkCategory("map look-up")]
    public int libraryGet()
    {
        int sum = 0;
        foreach (string key in _keys)
            sum += _library[key].Length;
        return sum;
    }

    /// <summary>
    /// As with the maps, every text goes back in at once, so the set keeps its 2,000 entries from
    /// one invocation to the next.
    /// </summary>
    [Benchmark, BenchmarkCategory("set remove and add")]
    public void sSetChange()
    {
        foreach (string key in _keys)
        {
            _sSet.remove(key);
            _sSet.add(key);
        }
    }

    [Benchmark(Baseline = true), BenchmarkCategory("set remove and add")]
    public void librarySetChange()
    {
        foreach (string key in _keys)
        {
            _librarySet.Remove(key);
            _librarySet.Add(key);
        }
    }

    [Benchmark, BenchmarkCategory("set walk")]
    public int sSetWalk()
    {
        int sum = 0;
        foreach (string key in _sSet)
            sum += key.Length;
        return sum;
    }

    [Benchmark(Baseline = true), BenchmarkCategory("set walk")]
    public int librarySetWalk()
    {
        int sum = 0;
        foreach (string key in _librarySet)
            sum += key.Length;
        return sum;
    }
}

/// <summary>Lists and queues. Only the sorts may allocate.</summary>
[Config(typeof(SideBySide))]
public class CollectionsLists
{
    private const int _count = 2000;

    /// <summary>
    /// Distinct numbers in random order, the same in each run. They are only read, so each sort can
    /// start again from them.
    /// </summary>
    private readonly int[] _numbers = Keys.make(Keys.random, _count);
    private readonly SList<int> _sList = new();
    private readonly IntList _intList = new();
    private readonly List<int> _library = [];
    private readonly SQueue<int> _sQueue = new();
    private readonly Queue<int> _libraryQueue = new();
    /// <summary>
    /// Working space for the library's sort, kept between invocations so that it adds no allocation
    /// of its own.
    /// </summary>
    private readonly int[] _sorted = new int[_count];

    /// <summary>
    /// Runs the append benchmarks once to fill the three lists. The read, walk and sort benchmarks
    /// depend on these 2,000 elements, as they may run without any append before them.
    /// </summary>
    [GlobalSetup]
    public void setUp()
    {
        sListAppend();
        intListAppend();
        libraryAppend();
    }

    /// <summary>
    /// Emptying first keeps the list at 2,000 elements. Without it each invocation would add
    /// another 2,000, and the cost would drift towards that of growing the array.
    /// </summary>
    [Benchmark, BenchmarkCategory("append")]
    public void sListAppend()
    {
        _sList.clear();
        foreach (int number in _numbers)
            _sList.add(number);
    }

    [Benchmark, BenchmarkCategory("append")]
    public void intListAppend()
    {
        _intList.clear();
        foreach (int number in _numbers)
            _intList.add(number);
    }

    [Benchmark(Baseline = true), BenchmarkCategory("append")]
    public void libraryAppend()
    {
        _library.Clear();
        foreach (int number in _numbers)
            _library.Add(number);
    }

    [Benchmark, BenchmarkCategory("read")]
    public int sListRead()
    {
        int sum = 0;
        // The size is asked for at each step, as Count is in the library's loop, so that both
        // loops pay for their bounds in the same way.
        for (int i = 0; i < _sList.size(); i++)
            sum += _sList[i];
        return sum;
    }

    [Benchmark, BenchmarkCategory("read")]
    public int intListRead()
    {
        int sum = 0;
        for (int i = 0; i < _intList.size(); i++)
            sum += _intList[i];
        return sum;
    }

    [Benchmark(Baseline = true), BenchmarkCategory("read")]
    public int libraryRead()
    {
        int sum = 0;
        for (int i = 0; i < _library.Count; i++)
            sum += _library[i];
        return sum;
    }

    [Benchmark, BenchmarkCategory("walk")]
    public int sListWalk()
    {
        int sum = 0;
        foreach (int number in _sList)
            sum += number;
        return sum;
    }

    [Benchmark, BenchmarkCategory("walk")]
    public int intListWalk()
    {
        int sum = 0;
        foreach (int number in _intList)
            sum += number;
        return sum;
    }

    [Benchmark(Baseline = true), BenchmarkCategory("walk")]
    public int libraryWalk()
    {
        int sum = 0;
        foreach (int number in _library)
            sum += number;
        return sum;
    }

    /// <summary>
    /// All numbers go in before the first comes out, so the queue must hold 2,000 at once. It is
    /// empty again at the end, ready for the next invocation. The sum is far beyond an int and
    /// wraps round in C#'s default unchecked arithmetic; only its use matters.
    /// </summary>
    [Benchmark, BenchmarkCategory("queue")]
    public int sQueueThrough()
    {
        int sum = 0;
        foreach (int number in _numbers)
            _sQueue.offer(number);
        while (!_sQueue.isEmpty())
            sum += _sQueue.poll();
        return sum;
    }

    [Benchmark(Baseline = true), BenchmarkCategory("queue")]
    public int libraryThrough()
    {
        int sum = 0;
        foreach (int number in _numbers)
            _libraryQueue.Enqueue(number);
        while (_libraryQueue.Count > 0)
            sum += _libraryQueue.Dequeue();
        return sum;
    }

    [Benchmark, BenchmarkCategory("sort")]
    public void sListSort()
    {
        // Puts the numbers back in random order by writing straight into the list's array, so that
        // no invocation sorts an already sorted list. The copy doesn't set the list's size: it
        // relies on the 2,000 elements that setup added.
        Array.Copy(_numbers, _sList.getValues(), _count);
        _sList.sort((a, b) => a.CompareTo(b));
    }

    [Benchmark(Baseline = true), BenchmarkCategory("sort")]
    public void librarySort()
    {
        Array.Copy(_numbers, _sorted, _count);
        // Uses the same comparison delegate as the engine's sort, since Array.Sort without one
        // would take a faster path for ints.
        Array.Sort(_sorted, (a, b) => a.CompareTo(b));
    }
}
