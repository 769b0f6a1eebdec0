/*
 * Checks helpers that have little in common: range lookup, capped maps, number queues, weak
 * references, log lines, class descriptions and player IDs. Each test builds its own objects and
 * reads the result right after the calls. Where a helper is expected to complain, a LogCapture
 * with needError off lets the call finish, so that both its result and its message can be
 * compared.
 */
using Tarlo.Host;

namespace Tarlo.Tests;

/// <summary>The framework's small tools, one table or one run of calls each.</summary>
public class ToolTests
{
    /// <summary>
    /// A shared border belongs to the upper range, so 10 gives B, but the last maximum, 20, is
    /// still inside. A border of -1 leaves that end open.
    /// </summary>
    [Theory]
    [InlineData(0, 10, 10, 20, new[] { -1, 5, 10, 20, 25 }, new[] { null, "A", "B", "B", null })]
    [InlineData(-1, 10, 10, -1, new[] { -5, 3, 10, 1000 }, new[] { "A", "A", "B", "B" })]
    public void ANumberFindsItsRange(int min1, int max1, int min2, int max2, int[] keys, string?[] expected)
    {
        var tool = new SectionTool<string>();
        // Put in the wrong order on purpose: lookups are right only if make sorts the ranges.
        tool.put(min2, max2, "B");
        tool.put(min1, max1, "A");
        tool.make();
        Assert.Equal(expected, keys.Select(tool.get));
    }

    [Fact]
    public void AGapBetweenRangesIsReported()
    {
        using var log = new LogCapture { needError = false };
        var tool = new SectionTool<string>();
        tool.put(0, 5, "A");
        tool.put(10, 20, "B");
        tool.make();
        Assert.Contains("配置表错误,max比min小2", Assert.Single(log.errors));
        // The gap is reported, yet 7 still finds A: the lower range reaches up to the next
        // minimum.
        Assert.Equal("A", tool.get(7));
    }

    [Fact]
    public void AFullMapGivesUpTheLeast()
    {
        var map = new IntObjectMap<string>();
        foreach (int key in new[] { 1, 2 })
            OtherUtils.putObjInDicWithMax(key, "v" + key, map, 2, string.CompareOrdinal);
        // A lower value doesn't replace the one a key already has. Had "v0" been stored, key 2
        // would be the least and leave next; instead key 1 with "v1" goes when 3 arrives.
        OtherUtils.putObjInDicWithMax(2, "v0", map, 2, string.CompareOrdinal);
        Assert.Equal(2, map.size());
        OtherUtils.putObjInDicWithMax(3, "v3", map, 2, string.CompareOrdinal);
        Assert.Equal([2, 3], map.getSortedKeyList());
        var kept = new IntIntMap();
        kept.put(3, 1);
        OtherUtils.removeNotExistFromDic1WithDic2(map, kept);
        Assert.Equal([3], map.getSortedKeyList());
        Assert.Equal(-1, OtherUtils.findLeastOfDic(new LongObjectMap<string>(), string.CompareOrdinal));
        Assert.True(OtherUtils.dataArrEquals([DIntData.create(1, 2)], [DIntData.create(1, 2)]));
        // Two nulls don't count as equal arrays.
        Assert.False(OtherUtils.dataArrEquals(null, null));
    }

    [Fact]
    public void QueuesOfNumbersKeepTheirOrderWhenTheyGrow()
    {
        var queue = new LongQueue(4);
        for (int i = 1; i <= 6; i++)
        {
            queue.offer(i);
            if (i < 3)
                queue.poll();
        }
        // After the two early polls 3 to 6 are waiting, as many as the starting capacity. The 7
        // needs more room: capacity is then 8, and index 5, one past the last number, reads as 0.
        queue.offer(7);
        Assert.Equal((8, 0), (queue.capacity(), queue.get(5)));
        var seen = new List<long>();
        queue.forEach(seen.Add);
        Assert.Equal([3, 4, 5, 6, 7], seen);
        queue.clear();
        // An empty LongQueue answers poll with -1, an empty IntQueue with 0.
        Assert.Equal((-1, 0, 0), (queue.poll(), new IntQueue().poll(), new IntQueue().capacity()));
    }

    [Fact]
    public void VanishedObjectsLeaveTheirSet()
    {
        var set = new WeakReferenceDic<object>();
        var kept = new object();
        set.add(kept);
        addPassing(set);
        GC.Collect();
        // The collected object still counts until check removes its entry.
        Assert.Equal(2, set.size());
        set.check();
        Assert.Equal(1, set.size());
        // Without this the runtime could collect kept as soon as its last use is over, and the set
        // would be empty.
        GC.KeepAlive(kept);
    }

    /// <summary>
    /// Never inlined, so that no local or register of the test itself holds the new object when the
    /// collection runs.
    /// </summary>
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    private static void addPassing(WeakReferenceDic<object> set) => set.add(new object());

    [Fact]
    public void ALineOfNamedValues()
    {
        var info = new LogInfo("h");
        info.put("a", 1);
        info.put("b", true);
        // Reading the line drops its values but keeps the head, so the next one starts at "h"
        // again.
        Assert.Equal("h a=1&b=true", info.getStringAndClearToHead());
        info.put("c", "x");
        Assert.Equal("h c=x", info.releaseString());
    }

    [Fact]
    public void ADescribedClassHoldsASignatureOnce()
    {
        var info = new ILClassInfo("Net");
        info.addMethod("send", VisitType.Public, "int", "a", "string", "b");
        // Refused as a duplicate: the key consists of the name and the parameter types, so other
        // parameter names and another visibility make no difference. The call without parameters
        // is a new signature.
        info.addMethod("send", VisitType.Private, "int", "x", "string", "y");
        info.addMethod("send", VisitType.Public);
        Assert.Equal(["send,int,string", "send"], info.methods.Select(method => method.getKey()));
    }

    [Fact]
    public void PlayersModelsAndChance()
    {
        using var log = new LogCapture { needError = false };
        Assert.Equal(3, BaseGameUtils.getAreaIDByPlayerID(BaseGameUtils.makePlayerID(3, 7)));
        // Custom IDs lie in areas shifted by 10000, so area 2 becomes 10002.
        Assert.Equal(BaseGameUtils.makePlayerID(10002, 1), BaseGameUtils.makeCustomPlayerID(2, 1));
        // The number is too big for one area, which gives -1 and the logged error.
        Assert.Equal(-1, BaseGameUtils.makePlayerID(3, 100000000));
        Assert.Contains("没有新角色ID了", Assert.Single(log.errors));
        SList<int> list = [1, 2, 3];
        // Asking for 9 of 3 gives each element once. The order is random, so it is sorted before
        // comparing.
        Assert.Equal([1, 2, 3], BaseGameUtils.randomDataList(list, 9).Order());
        Assert.Equal(2, BaseGameUtils.randomDataList(list, 2).Distinct().Count());
        // Without a landscape nothing lies below a point.
        Assert.Equal(new Vector3(1, 0, 3), BaseGameUtils.getTerrainPos(new Vector3(1, 2, 3)));
        Assert.False(BaseGameUtils.isPosEnabled(1, Vector3.one));
    }
}
