/*
 * Runs the maps, sets, lists and the queue through small cases with fixed answers, inner details
 * such as capacities and ring positions included. Misuse is logged here instead of being thrown,
 * so a test that provokes it first opens a LogCapture with needError set to false and then counts
 * its errors.
 */
namespace Tarlo.Tests;

public class ContainerTests
{
    [Fact]
    public void TheMarkOfEmptySlotsMovesAwayFromAKey()
    {
        var map = new IntIntMap();
        Assert.False(map.contains(0));
        map.put(0, 5);
        Assert.Equal((5, 1), (map.get(0), map.size()));
        Assert.NotEqual(0, map.getFreeValue());
        int mark = map.getFreeValue();
        // An empty slot is one that holds the mark, so a key equal to it would look like no entry
        // unless the map chose another mark first.
        map.put(mark, 6);
        Assert.Equal((5, 6), (map.get(0), map.get(mark)));
        map.clear();
        Assert.False(map.contains(0));
    }

    [Fact]
    public void AFullCharacterSetRefusesTheLastOne()
    {
        using var log = new LogCapture { needError = false };
        var set = new CharSet();
        // The counter is an int because a char would wrap from 65535 to 0 and never end the loop.
        // Of the 65536 characters 65535 fit, as one value must stay free to mark empty slots.
        for (int i = 0; i <= char.MaxValue; i++)
            set.add((char)i);
        Assert.Equal(char.MaxValue, set.size());
        Assert.Single(log.errors);
    }

    [Fact]
    public void RefusedKeysAreReportedAndChangeNothing()
    {
        using var log = new LogCapture { needError = false };
        var map = new SMap<string, int>();
        map.put(null!, 1);
        Assert.Equal((0, false), (map.get(null!), map.contains(null!)));
        Assert.Equal(3, map.getOrDefault(null!, 3));
        Assert.False(new SSet<int>().add(0));
        // The refused key gives 0 here and not the passed 3, unlike in SMap above.
        Assert.Equal(0, new StringIntMap().getOrDefault(null!, 3));
        Assert.Equal(5, log.errors.Count);
        Assert.All(log.errors, line => Assert.Contains("key不能为空", line));
        Assert.True(map.isEmpty());
    }

    [Fact]
    public void CountingAndComputing()
    {
        var counts = new IntIntMap();
        Assert.Equal([3, 7, 0], new[] { counts.addValue(7, 3), counts.addValue(7, 4), counts.addValue(7, -7) });
        Assert.True(counts.contains(7));
        var map = new SMap<int, int>();
        Assert.Equal(0, map.computeIfAbsent(5, _ => 0));
        // A computed 0, the default of the value type, is not stored.
        Assert.False(map.contains(5));
        Assert.Equal(7, map.computeIfAbsent(5, _ => 7));
        Assert.Equal(7, map.computeIfAbsent(5, _ => throw new InvalidOperationException()));
        // The function may grow the map meanwhile.
        map.computeIfAbsent(6, key =>
        {
            for (int i = 10; i < 100; i++)
                map.put(i, i);
            return key;
        });
        Assert.Equal((6, 92), (map.get(6), map.size()));
    }

    [Fact]
    public void ListsGrowCutAndReport()
    {
        var list = new SList<string>();
        list.addArr(["a", "b", "c", "d"]);
        list.insert(2, "x");
        Assert.Equal(["a", "b", "x", "c", "d"], list);
        Assert.Equal(8, list.capacity());
        // The end is exclusive: places 1 and 2, b and x, go. The next call reaches past the three
        // left and must change nothing.
        Assert.True(list.removeRange(1, 3));
        Assert.False(list.removeRange(0, 6));
        Assert.Equal(["a", "c", "d"], list);
        Assert.Equal(["c", "d"], list.subList(1, 100));
        list.addAll(list);
        Assert.Equal("acdacd", string.Concat(list));
        using var log = new LogCapture { needError = false };
        Assert.Null(list.get(6));
        Assert.Contains("indexOutOfBound", Assert.Single(log.errors));

        var numbers = new IntList();
        Assert.Same(ObjectUtils.EmptyIntArr.GetType(), numbers.getValues().GetType());
        numbers.add3(3, 1, 2);
        numbers.sort();
        Assert.Equal([1, 2, 3], numbers.toArray());
        numbers.clear();
        // The places held 1 and 2 before clear, yet ensureLength must bring them back as 0.
        numbers.ensureLength(2);
        Assert.Equal([0, 0], numbers.toArray());
    }

    [Fact]
    public void SortingIsStableAndStandsBadComparisons()
    {
        var list = new SList<int>();
        var random = new Random(1);
        for (int i = 0; i < 1000; i++)
            list.add(random.Next(50) * 10000 + i);
        // The remainder below 10000 is the place of insertion and is ignored by this comparison,
        // so full numeric order afterwards proves that equal groups kept their order.
        list.sort((a, b) => (a / 10000).CompareTo(b / 10000));
        Assert.Equal(list.Order(), list);
        list.sort((_, _) => random.Next(3) - 1);
        Assert.Equal(1000, list.Distinct().Count());
        int[] before = list.toArray();
        int calls = 0;
        Assert.Throws<TimeoutException>(() => list.sort((_, _) => ++calls < 500 ? 1 : throw new TimeoutException()));
        Assert.Equal(before, list.toArray());
    }

    [Fact]
    public void AQueueIsOpenAtBothEnds()
    {
        var queue = new SQueue<string>();
        foreach (string v in new[] { "a", "b", "c" })
            queue.add(v);
        queue.poll();
        queue.poll();
        queue.offer("d");
        queue.offer("e");
        // The two polls moved the start to slot 2; d took slot 3 and e wrapped to slot 0, which
        // puts the end at 1.
        Assert.Equal((2, 1, "e"), (queue.getStart(), queue.getEnd(), queue.get(2)));
        queue.unshift("b");
        queue.offer("f");
        Assert.Equal("bcdef", string.Concat(queue));
        Assert.Equal("bcdef", string.Concat(queue.toList()));
        Assert.Equal(("f", "b"), (queue.pop(), queue.poll()));
        using var log = new LogCapture { needError = false };
        queue.removeFront(5);
        Assert.Equal(3, queue.size());
        Assert.Single(log.errors);
        queue.removeBack(3);
        queue.shrink();
        Assert.Equal((4, 0), (queue.capacity(), queue.getStart()));
    }
}
