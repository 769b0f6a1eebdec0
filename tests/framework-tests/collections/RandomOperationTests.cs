using TarloEngine;

namespace Tarlo.Tests;

/// <summary>Drives each container and its counterpart from the library through the same long series of operations.</summary>
public class RandomOperationTests
{
    private const int _steps = 20000;

    public static TheoryData<string, object, object> maps => new()
    {
        { "IntObjectMap", new IntObjectMap<string>(), (Func<int, int>)(n => n) },
        { "LongObjectMap", new LongObjectMap<string>(), (Func<int, long>)(n => n * 0x100000001L) },
        { "CharObjectMap", new CharObjectMap<string>(), (Func<int, char>)(n => (char)n) },
        { "SMap of numbers", new SMap<int, string>(), (Func<int, int>)(n => n + 1) },
        { "SMap of texts", new SMap<string, string>(), (Func<int, string>)(n => "k" + n) },
        { "SMap of characters", new SMap<char, string>(), (Func<int, char>)(n => (char)(n + 1)) },
        { "IntIntMap", new IntIntMap(), (Func<int, int>)(n => -n) },
        { "IntLongMap", new IntLongMap(), (Func<int, int>)(n => n) },
        { "IntFloatMap", new IntFloatMap(), (Func<int, int>)(n => n) },
        { "LongIntMap", new LongIntMap(), (Func<int, long>)(n => n) },
        { "LongLongMap", new LongLongMap(), (Func<int, long>)(n => n) },
        { "StringIntMap", new StringIntMap(), (Func<int, string>)(n => "k" + n) },
    };

    [Theory]
    [MemberData(nameof(maps))]
    public void Maps(string name, object map, object toKey) => runMap(name, (dynamic)map, (dynamic)toKey);

    private static void runMap<K, V, Kind>(string name, ValueTable<K, V, Kind> map, Func<int, K> toKey) where K : notnull where Kind : struct, IKeyKind<K>
    {
        int seed = Environment.TickCount;
        var random = new Random(seed);
        var twin = new Dictionary<K, V>();
        for (int step = 0; step < _steps; step++)
        {
            K key = toKey(random.Next(200));
            V value = (V)Convert.ChangeType(random.Next(1, 1000), typeof(V));
            switch (random.Next(100))
            {
                case < 50:
                    map.put(key, value);
                    twin[key] = value;
                    break;
                case < 90:
                    twin.Remove(key, out V? removed);
                    check(Equals(removed, map.remove(key)));
                    break;
                case < 98:
                    check(Equals(twin.GetValueOrDefault(key), map.get(key)) && twin.ContainsKey(key) == map.contains(key));
                    break;
                default:
                    removeSome();
                    break;
            }
            check(map.size() == twin.Count);
        }
        check(map.toNatureMap().OrderBy(pair => pair.Key.ToString()).SequenceEqual(twin.OrderBy(pair => pair.Key.ToString())));

        // Each entry must be met exactly once, whichever of them the loop removes.
        void removeSome()
        {
            var seen = new HashSet<K>();
            var all = new HashSet<K>(twin.Keys);
            foreach (ValueTable<K, V, Kind>.Entry entry in map.entrySet())
            {
                check(seen.Add(entry.key));
                if (random.Next(3) == 0)
                    check(Equals(map.remove(entry.key), entry.value) & twin.Remove(entry.key));
            }
            check(seen.SetEquals(all));
        }

        void check(bool right) => Assert.True(right, name + " differs, seed " + seed);
    }

    [Fact]
    public void Sets()
    {
        int seed = Environment.TickCount;
        var random = new Random(seed);
        var sets = (ints: new IntSet(), longs: new LongSet(), chars: new CharSet(), any: new SSet<string>());
        var twin = new HashSet<int>();
        for (int step = 0; step < _steps; step++)
        {
            int key = random.Next(200);
            bool adding = random.Next(2) == 0;
            bool expected = adding ? twin.Add(key) : twin.Remove(key);
            bool[] answers = adding
                ? [sets.ints.add(key), sets.longs.add(key), sets.chars.add((char)key), sets.any.add("k" + key)]
                : [sets.ints.remove(key), sets.longs.remove(key), sets.chars.remove((char)key), sets.any.remove("k" + key)];
            Assert.True(answers.All(answer => answer == expected), $"step {step}, seed {seed}");
        }
        Assert.Equal(twin.Order(), sets.ints.toArray());
        Assert.Equal(twin.Order(), sets.longs.Select(key => (int)key).Order());
        Assert.Equal(twin.Select(key => "k" + key).Order(StringComparer.Ordinal), sets.any.getSortedList());
    }

    [Fact]
    public void ListsAndQueues()
    {
        int seed = Environment.TickCount;
        var random = new Random(seed);
        var lists = (any: new SList<int>(), ints: new IntList(), queue: new SQueue<int>());
        var twin = new List<int>();
        for (int step = 0; step < _steps; step++)
        {
            int value = random.Next(100);
            int at = random.Next(twin.Count + 1);
            if (random.Next(100) < 52)
            {
                twin.Insert(at, value);
                lists.any.insert(at, value);
                lists.ints.insert(at, value);
            }
            else if (at < twin.Count)
            {
                int removed = twin[at];
                twin.RemoveAt(at);
                Assert.Equal((removed, removed), (lists.any.remove(at), lists.ints.remove(at)));
            }
            Assert.Equal((twin.IndexOf(value), twin.LastIndexOf(value)), (lists.any.indexOf(value), lists.ints.lastIndexOf(value)));
        }
        Assert.Equal(twin, lists.any);
        Assert.Equal(twin, lists.ints.toArray());

        var ring = new LinkedList<int>();
        for (int step = 0; step < _steps; step++)
        {
            switch (random.Next(5))
            {
                case 0 or 1:
                    ring.AddLast(step);
                    lists.queue.offer(step);
                    break;
                case 2:
                    ring.AddFirst(step);
                    lists.queue.unshift(step);
                    break;
                case 3 when ring.Count > 0:
                    Assert.Equal(ring.First!.Value, lists.queue.poll());
                    ring.RemoveFirst();
                    break;
                case 4 when ring.Count > 0:
                    Assert.Equal(ring.Last!.Value, lists.queue.pop());
                    ring.RemoveLast();
                    break;
            }
            if (step % 1000 == 0)
                Assert.Equal(ring, lists.queue);
        }
    }
}
