/*
 * Pins hash results as literal numbers, then the raw key arrays and walking orders that follow
 * from them. Entries are met by slot and not by insertion, so a change to a hash, to the direction
 * of probing or to the moment of growth fails here even where lookups still work.
 */
namespace Tarlo.Tests;

/// <summary>The exact places of keys, on which timers, event handlers, start-up steps and duels depend.</summary>
public class HashOrderTests
{
    [Fact]
    public void HashesHaveTheirExactValues()
    {
        Assert.Equal([0, 1640556430, 1640556431], new[] { 0, 1, -1 }.Select(BaseHash.hashInt));
        Assert.Equal([1731978449, 1731978448], new[] { 1L, -1L }.Select(BaseHash.hashLong));
        Assert.Equal(1641084007, BaseHash.hashChar((char)1));
        // The results match h ^ (h >> 16) with a signed shift: -65536 ^ -1 = 65535, while an
        // unsigned shift would give -1.
        Assert.Equal([65537, 65535], new[] { 65536, -65536 }.Select(BaseHash.hashObj));
        Assert.Equal([96354 ^ 1, 1018743 ^ 15, 2095877185], new[] { "abc", "精灵", "ui/common/精灵-head-101" }.Select(AnyKey<string>.hash));
    }

    [Theory]
    [InlineData(new[] { 1, 2, 15 }, new[] { 2, 15, 1 }, new[] { 15, 1, 2 })]
    [InlineData(new[] { 1, 2, 3, 4, 5, 6, 7 }, new[] { 1, 3, 2, 7, 6, 4, 5 }, new[] { 1, 3, 2, 7, 6, 4, 5 })]
    [InlineData(new[] { 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11 }, new[] { 2, 6, 4, 8, 9, 11, 10, 1, 3, 7, 5 }, new[] { 2, 6, 4, 8, 9, 11, 10, 1, 3, 7, 5 })]
    public void LoopsMeetNumbersInTheOrderOfTheirSlots(int[] keys, int[] safe, int[] plain)
    {
        var map = new IntObjectMap<string>();
        foreach (int key in keys)
            map.put(key, key.ToString());
        Assert.Equal(safe, map.Select(int.Parse));
        Assert.Equal(safe, map.entrySet().Select(entry => entry.key));
        var order = new List<int>();
        map.forEach((key, _) => order.Add(key));
        Assert.Equal(plain, order);
    }

    [Fact]
    public void AGenericMapGrowsIntoTheExpectedSlots()
    {
        var map = new SMap<int, int>();
        foreach (int key in new[] { 3, 1, 11, 9 })
            map.put(key, key);
        // Keys 3 and 11 share home slot 3, and 1 and 9 share slot 1; the later one goes to the
        // next lower free slot.
        Assert.Equal([9, 1, 11, 3, 0, 0, 0, 0], map.getKeys());
        map.put(17, 17);
        // With 16 slots only 1 and 17 still collide, and 17 was placed first, so 1 went down to
        // slot 0.
        Assert.Equal([1, 17, 0, 3, 0, 0, 0, 0, 0, 9, 0, 11, 0, 0, 0, 0], map.getKeys());
    }

    [Fact]
    public void RemovalClosesTheGapAcrossTheEdge()
    {
        var map = new SMap<int, int>();
        foreach (int key in new[] { 8, 16, 24 })
            map.put(key, key);
        // All three belong to slot 0, and going down from there wraps to 7 and then 6.
        Assert.Equal([8, 0, 0, 0, 0, 0, 24, 16], map.getKeys());
        Assert.Equal(8, map.remove(8));
        Assert.Equal([16, 0, 0, 0, 0, 0, 0, 24], map.getKeys());
    }

    [Fact]
    public void ALoopMayRemoveTheEntryItIsAtAndAPlainWalkReportsIt()
    {
        // 7 and 15 share their home slot: removing one moves the other into its place.
        SMap<int, string> fill() => new() { { 7, "a" }, { 15, "b" } };
        using var log = new LogCapture { needError = false };
        SMap<int, string> map = fill();
        foreach (SMap<int, string>.Entry entry in map.entrySet())
            map.remove(entry.key);
        Assert.True(map.isEmpty());
        map = fill();
        map.forEachS((key, _) => map.remove(key));
        Assert.True(map.isEmpty());
        Assert.Empty(log.errors);
        map = fill();
        // The walk goes down: once 7 leaves slot 7, 15 moves up into it from slot 6 and is never
        // met.
        map.forEach((key, _) => map.remove(key));
        Assert.Equal(1, map.size());
        Assert.Contains("ForeachModificationException", Assert.Single(log.errors));
    }
}
