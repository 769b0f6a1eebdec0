/*
 * Fuzzes the containers with seeded random operations. A theory row pairs an empty container with
 * a function that makes a key or value of a small number, and a dynamic call passes both to the
 * generic runner for its kind; the queue has a test of its own. Each step ends in check, whose
 * message names the step and the seed. To repeat a failure, set _seed to the reported number and
 * leave the order of draws from _random unchanged, because one draw more or less shifts the rest
 * of the series.
 */
namespace Tarlo.Tests;

/// <summary>Drives each container and its counterpart from the library through the same long series of operations, and compares what they hold after each.</summary>
public class RandomOperationTests
{
    private const int _steps = 5000;

    /// <summary>
    /// xUnit makes a new instance for each test case, so the seed is read and the series started
    /// anew for each.
    /// </summary>
    private readonly int _seed = Environment.TickCount;
    private readonly Random _random;
    /// <summary>
    /// A field and not a loop variable, so that check can name the step from any method.
    /// </summary>
    private int _step;

    public RandomOperationTests() => _random = new Random(_seed);

    private void check(bool right, object container) => Assert.True(right, $"{container.GetType()} differs at step {_step} of seed {_seed}");

    /// <summary>
    /// The functions fit the numbers 0 to 199 to the key types: SMap refuses the key 0, so its int
    /// and char rows add 1, and the LongObjectMap keys carry the number in both halves, 2 as
    /// 0x200000002. The casts give the lambdas the delegate type that the dynamic call needs to
    /// bind.
    /// </summary>
    public static TheoryData<object, object> maps => new()
    {
        { new IntObjectMap<string>(), (Func<int, int>)(n => n) },
        { new LongObjectMap<string>(), (Func<int, long>)(n => n * 0x100000001L) },
        { new CharObjectMap<string>(), (Func<int, char>)(n => (char)n) },
        { new SMap<int, string>(), (Func<int, int>)(n => n + 1) },
        { new SMap<string, string>(), (Func<int, string>)(n => "k" + n) },
        { new SMap<char, string>(), (Func<int, char>)(n => (char)(n + 1)) },
        { new IntIntMap(), (Func<int, int>)(n => -n) },
        { new IntLongMap(), (Func<int, int>)(n => n) },
        { new IntFloatMap(), (Func<int, int>)(n => n) },
        { new IntBooleanMap(), (Func<int, int>)(n => n) },
        { new LongIntMap(), (Func<int, long>)(n => n) },
        { new LongLongMap(), (Func<int, long>)(n => n) },
        { new StringIntMap(), (Func<int, string>)(n => "k" + n) },
    };

    /// <summary>
    /// The runtime types decide K, V and Kind; a container that isn't a ValueTable would fail at
    /// this call.
    /// </summary>
    [Theory]
    [MemberData(nameof(maps))]
    public void Maps(object map, object toKey) => runMap((dynamic)map, (dynamic)toKey);

    private void runMap<K, V, Kind>(ValueTable<K, V, Kind> map, Func<int, K> toKey) where K : notnull where Kind : struct, IKeyKind<K>
    {
        var twin = new Dictionary<K, V>();
        for (_step = 0; _step < _steps; _step++)
        {
            K key = toKey(_random.Next(200));
            // Values start at 1, so a stored number or flag never equals the default that a missed
            // removal gives. For IntBooleanMap each one becomes true.
            V value = (V)Convert.ChangeType(_random.Next(1, 1000), typeof(V));
            // Of 100 draws about 50 put, 44 remove, 2 shrink, 3 remove inside a loop and 1 clears,
            // so the table grows and closes gaps again and again.
            switch (_random.Next(100))
            {
                case < 50:
                    map.put(key, value);
                    twin[key] = value;
                    break;
                case < 94:
                    twin.Remove(key, out V? removed);
                    check(Equals(removed, map.remove(key)), map);
                    break;
                case < 96:
                    map.shrink();
                    break;
                case < 99:
                    removeInLoop(map, twin);
                    break;
                default:
                    map.clear();
                    twin.Clear();
                    break;
            }
            // Equal sizes together with every twin entry found mean that the map holds nothing
            // extra.
            check(map.size() == twin.Count && twin.All(pair => map.contains(pair.Key) && Equals(map.get(pair.Key), pair.Value)), map);
        }
    }

    // Each entry must be met exactly once, whichever of them the loop removes.
    private void removeInLoop<K, V, Kind>(ValueTable<K, V, Kind> map, Dictionary<K, V> twin) where K : notnull where Kind : struct, IKeyKind<K>
    {
        var left = new HashSet<K>(twin.Keys);
        foreach (ValueTable<K, V, Kind>.Entry entry in map.entrySet())
        {
            // Fails for an entry met twice or one the twin doesn't have.
            check(left.Remove(entry.key), map);
            // The single & runs both removals. entry.value is read after map.remove, so the entry
            // must keep its value when its slot is emptied or refilled.
            if (_random.Next(2) == 0)
                check(Equals(map.remove(entry.key), entry.value) & twin.Remove(entry.key), map);
        }
        check(left.Count == 0, map);
    }

    public static TheoryData<object, object> sets => new()
    {
        { new IntSet(), (Func<int, int>)(n => n) },
        { new LongSet(), (Func<int, long>)(n => -n) },
        { new CharSet(), (Func<int, char>)(n => (char)n) },
        { new SSet<int>(), (Func<int, int>)(n => n + 1) },
        { new SSet<string>(), (Func<int, string>)(n => "k" + n) },
    };

    [Theory]
    [MemberData(nameof(sets))]
    public void Sets(object set, object toKey) => runSet((dynamic)set, (dynamic)toKey);

    private void runSet<K, Kind>(KeySet<K, Kind> set, Func<int, K> toKey) where Kind : struct, IKeyKind<K>
    {
        var twin = new HashSet<K>();
        for (_step = 0; _step < _steps; _step++)
        {
            K key = toKey(_random.Next(200));
            // Of 100 draws about 52 add, 45 remove and 3 run a loop that removes around half of
            // what it meets; add and remove must also answer as HashSet does.
            int action = _random.Next(100);
            if (action < 52)
                check(set.add(key) == twin.Add(key), set);
            else if (action < 97)
                check(set.remove(key) == twin.Remove(key), set);
            else
            {
                var left = new HashSet<K>(twin);
                foreach (K met in set)
                {
                    check(left.Remove(met), set);
                    if (_random.Next(2) == 0)
                        check(set.remove(met) & twin.Remove(met), set);
                }
                check(left.Count == 0, set);
            }
            check(set.size() == twin.Count && twin.All(set.contains), set);
        }
    }

    public static TheoryData<object, object> lists => new()
    {
        { new SList<string>(), (Func<int, string>)(n => "v" + n) },
        { new IntList(), (Func<int, int>)(n => n) },
        { new LongList(), (Func<int, long>)(n => n) },
        { new CharList(), (Func<int, char>)(n => (char)n) },
    };

    [Theory]
    [MemberData(nameof(lists))]
    public void Lists(object list, object toValue) => runList((dynamic)list, (dynamic)toValue);

    private void runList<V>(ArrayList<V> list, Func<int, V> toValue)
    {
        var twin = new List<V>();
        for (_step = 0; _step < _steps; _step++)
        {
            // Only 100 different values occur, so duplicates make the first and last index differ.
            V value = toValue(_random.Next(100));
            int at = _random.Next(twin.Count + 1);
            switch (_random.Next(100))
            {
                case < 30:
                    twin.Insert(at, value);
                    list.insert(at, value);
                    break;
                case < 52:
                    twin.Add(value);
                    list.add(value);
                    break;
                // at may equal the length, which is a valid place to insert but not to remove;
                // then no case fits and the step only compares.
                case < 98 when at < twin.Count:
                    check(Equals(twin[at], list.remove(at)), list);
                    twin.RemoveAt(at);
                    break;
                case 98:
                    list.shrink();
                    break;
                case 99:
                    list.cutToLength(at);
                    twin.RemoveRange(at, twin.Count - at);
                    break;
            }
            check(twin.SequenceEqual(list) && twin.IndexOf(value) == list.indexOf(value) && twin.LastIndexOf(value) == list.lastIndexOf(value), list);
        }
    }

    [Fact]
    public void Queues()
    {
        var queue = new SQueue<string>();
        var twin = new LinkedList<string>();
        for (_step = 0; _step < _steps; _step++)
        {
            // Each value is new, so an element out of place shows.
            string value = "v" + _step;
            switch (_random.Next(100))
            {
                case < 30:
                    twin.AddLast(value);
                    queue.offer(value);
                    break;
                case < 52:
                    twin.AddFirst(value);
                    queue.unshift(value);
                    break;
                case < 75 when twin.Count > 0:
                    check(twin.First!.Value == queue.poll(), queue);
                    twin.RemoveFirst();
                    break;
                case < 98 when twin.Count > 0:
                    check(twin.Last!.Value == queue.pop(), queue);
                    twin.RemoveLast();
                    break;
                case 98:
                    queue.shrink();
                    break;
                case 99:
                    queue.clear();
                    twin.Clear();
                    break;
            }
            // On an empty queue peek and tail must give null, as the twin does.
            check(twin.SequenceEqual(queue) && queue.peek() == twin.First?.Value && queue.tail() == twin.Last?.Value, queue);
        }
    }
}
