/*
 * Tests maps and sets while their room changes, while copies part from their source and while
 * loops remove entries. The expected orders follow from slots: in an SMap of eight slots a small
 * int key belongs to the slot of its number modulo 8, and a walk goes downwards from its start.
 * Where misuse is provoked, a LogCapture with needError false turns the report into a line to
 * count.
 */
namespace Tarlo.Tests;

/// <summary>Maps and sets where their size, their order or their answers change.</summary>
public class MapEdgeTests
{
    /// <summary>
    /// The room is the next power of two, with 4 as the least.
    /// </summary>
    [Theory]
    [InlineData(0, 4)]
    [InlineData(4, 4)]
    [InlineData(5, 8)]
    [InlineData(9, 16)]
    [InlineData(1000, 1024)]
    public void ARequestedCapacityIsRounded(int requested, int capacity) => Assert.Equal(capacity, new SMap<int, int>(requested).capacity());

    [Fact]
    public void ARefusedKeyLeavesNoTraceAlsoWhenInserted()
    {
        using var log = new LogCapture { needError = false };
        var map = new SMap<int, int>();
        Assert.Equal(-1, map.insert(0, 5));
        Assert.Equal((0, 1), (map.size(), log.errors.Count));
    }

    [Fact]
    public void CapacitiesFollowTheEntries()
    {
        var map = new IntIntMap(64);
        map.shrink();
        // The key array has twice the capacity, so a table filled to its capacity still has empty
        // slots to end a search.
        Assert.Equal((4, 8), (map.capacity(), map.getKeys().Length));
        for (int i = 1; i <= 5; i++)
            map.put(i, i);
        Assert.Equal(8, map.capacity());
        map.ensureCapacity(100);
        // The room made for 100 falls back to 8, the least that holds five entries.
        map.shrink();
        Assert.Equal((8, 5), (map.capacity(), map.size()));
        map.reset();
        Assert.Equal((4, 0, 0), (map.capacity(), map.size(), map.get(1)));
    }

    /// <summary>
    /// 2^29+1 rounds up to 2^30 entries, and twice as many slots are more than an int can count.
    /// The value -1 is tried on the constructor alone.
    /// </summary>
    [Theory]
    [InlineData(int.MaxValue)]
    [InlineData((1 << 29) + 1)]
    [InlineData(-1)]
    public void AnImpossibleCapacityChangesNothing(int capacity)
    {
        Assert.Throws<OverflowException>(() => new SSet<int>(capacity));
        var map = new SMap<int, int> { { 1, 2 } };
        if (capacity > 0)
            Assert.Throws<OverflowException>(() => map.ensureCapacity(capacity));
        Assert.Equal((4, 2), (map.capacity(), map.get(1)));
    }

    [Fact]
    public void AClearedMapMayStartItsLoopsElsewhere()
    {
        // Slot 5 was the highest free one before; it stays the start until it is taken.
        var map = new SMap<int, string> { { 7, "7" }, { 6, "6" }, { 3, "3" } };
        // From slot 5 the loop goes down to 3, then wraps to 7 and 6.
        Assert.Equal(["3", "7", "6"], map);
        map.clear();
        map.Add(6, "6");
        map.Add(1, "1");
        Assert.Equal(["1", "6"], map);
        var walked = new List<int>();
        map.forEach((key, _) => walked.Add(key));
        Assert.Equal([6, 1], walked);
    }

    [Fact]
    public void CopiesKeepTheSlotsAndGoTheirOwnWay()
    {
        var map = new IntObjectMap<string>(64);
        // The copy of an empty map doesn't take over the room of 64, whereas that of the filled
        // one below does.
        Assert.Equal(4, map.clone().capacity());
        foreach (int key in new[] { 0, 5, -3 })
            map.put(key, "v" + key);
        IntObjectMap<string> copy = map.clone();
        Assert.Equal((64, map.getFreeValue()), (copy.capacity(), copy.getFreeValue()));
        Assert.Equal(map.getKeys(), copy.getKeys());
        Assert.Equal(map.getKeys(), map.getKeySet().getKeys());
        copy.remove(5);
        copy.put(9, "new");
        Assert.Equal([-3, 0, 5], map.getSortedKeyList());
        var other = new IntObjectMap<string>();
        other.addAll(map);
        other.putAll(copy);
        Assert.Equal([-3, 0, 5, 9], other.getSortedKeyList());
    }

    [Fact]
    public void ANullValueIsAnEntryThatValueWalksPassOver()
    {
        var map = new IntObjectMap<string?>();
        map.put(1, null);
        map.put(2, "b");
        var values = new List<string?>();
        map.forEachValue(values.Add);
        Assert.Equal(["b"], values);
        // Unlike forEachValue, this walk also meets the null: one value from before and two now
        // make 3.
        map.forEachValueS(values.Add);
        Assert.Equal(3, values.Count);
        Assert.Equal((string?[])["b", null], map.getValueArr());
        Assert.Equal(("b", true, 1), (map.getEver(), map.contains(1), map.getValueList().size()));
        // A null value counts as absent, so the function runs and its result replaces the null;
        // putIfAbsent then finds "made" and leaves it.
        Assert.Equal("made", map.computeIfAbsent(1, key => key == 1 ? "made" : null));
        Assert.Equal("made", map.putIfAbsent(1, "late"));
        // The map is already empty when the callback gets a value.
        map.forEachValueAndClear(_ => Assert.True(map.isEmpty()));
        Assert.Empty(map.toNatureMap());
    }

    [Fact]
    public void SomeStopsAtTheFirstTrueWithoutAReport()
    {
        using var log = new LogCapture { needError = false };
        var map = new SMap<int, int> { { 1, 1 }, { 2, 2 }, { 3, 3 } };
        int calls = 0;
        map.some((key, _) =>
        {
            map.remove(key);
            return ++calls == 2;
        });
        Assert.Equal((2, 1), (calls, map.size()));
        Assert.Empty(log.errors);
    }

    [Fact]
    public void UntypedCallersGetTheLibrarysCastErrors()
    {
        var map = new SMap<int, int> { { 3, 5 } };
        ISMap untyped = map;
        Assert.Equal(5, untyped[3]);
        Assert.Throws<InvalidCastException>(() => untyped[3L]);
        Assert.Throws<NullReferenceException>(() => untyped[null!]);
        Assert.Throws<InvalidCastException>(() => untyped.Add(4, "text"));
        Assert.Null(untyped.keys());
        Assert.Equal([3], map.getSortedMapKeys());
        var texts = new SMap<string, int>();
        Assert.Same(texts.getKeys(), ((ISMap)texts).keys());
    }

    [Fact]
    public void ALibraryMapIsTakenInWithRoomMadeOnce()
    {
        using var log = new LogCapture { needError = false };
        var map = new SMap<int, int>();
        map.addAll(Enumerable.Range(0, 100).ToDictionary(i => i));
        // Key 0 is refused, which leaves 99 of the 100 entries and one report.
        Assert.Equal((99, 128), (map.size(), map.capacity()));
        Assert.Contains("key不能为空", Assert.Single(log.errors));
        Assert.Equal(99, map.toNatureMap().Count);
    }

    [Fact]
    public void LongPairsAndLongSetsDontStandRemovals()
    {
        // 14 and 15 share slot 0; 15 lies across the edge in slot 7.
        using var log = new LogCapture { needError = false };
        var map = new LongLongMap();
        var set = new LongSet();
        foreach (long key in new[] { 14L, 15L })
        {
            map.put(key, key);
            set.add(key);
        }
        var met = new List<long>();
        // The loop meets 14 in slot 0 first. Its removal pulls 15 from slot 7 into slot 0, already
        // passed, so 15 is not met and the change is reported.
        foreach (var entry in map.entrySet())
        {
            met.Add(entry.key);
            map.remove(entry.key);
        }
        Assert.Equal([14], met);
        Assert.True(map.contains(15));
        Assert.Contains("ForeachModificationException", Assert.Single(log.errors));
        Assert.Empty(new LongLongMap().entrySet());

        met.Clear();
        // This walk starts at slot 7 with 15. Removing 14 moves 15 into slot 0, and the walk looks
        // there again, so 15 comes twice.
        set.forEachS(key =>
        {
            met.Add(key);
            if (key == 14)
                set.remove(key);
        });
        Assert.Equal([15, 14, 15], met);
    }
}
