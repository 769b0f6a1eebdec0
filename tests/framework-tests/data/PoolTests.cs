/*
 * Checks how pools keep, refuse and hand out objects. Items go back through back or release, and
 * the tests then look at identity, size and the release callback to see whether they were kept.
 * The stream and builder pools are static, so what one test leaves there is visible to later
 * callers.
 */
using System.Text;

namespace Tarlo.Tests;

public class PoolTests
{
    private sealed class Item : PoolObject
    {
        /// <summary>
        /// Records that the pool called clear, which tells a kept item from a refused one.
        /// </summary>
        public bool isCleared;
        public override void clear() => isCleared = true;
    }

    [Fact]
    public void APoolKeepsWhatFitsAndHandsOutTheLastFirst()
    {
        var given = new List<Item>();
        var pool = new ObjectPool<Item>(() => new Item(), 2);
        pool.setReleaseFunc(given.Add);
        Item[] items = [pool.getOne(), pool.getOne(), pool.getOne()];
        foreach (Item item in items)
            pool.back(item);
        // With room for two, the third item goes to the release function and is not cleared. The
        // kept ones come out in reverse, items[1] before items[0], and then a new one is made.
        Assert.Equal([items[2]], given);
        Assert.Equal((true, false), (items[0].isCleared, items[2].isCleared));
        Assert.Same(items[1], pool.getOne());
        Assert.Same(items[0], pool.getOne());
        Assert.DoesNotContain(pool.getOne(), items);
        pool.setEnable(false);
        // A disabled pool keeps nothing: the item goes to the release function, making the second
        // entry in given.
        pool.back(items[0]);
        Assert.Equal((0, 2), (pool.size(), given.Count));
    }

    [Fact]
    public void WhatComesBackTwiceIsKeptOnce()
    {
        using var log = new LogCapture { needError = false };
        var pool = new ObjectPool<Item>(() => new Item());
        Item item = pool.getOne();
        pool.back(item);
        pool.back(item);
        pool.back(null);
        Assert.Equal(1, pool.size());
        Assert.Equal(["对象池重复添加!", "对象池添加空对象"], log.errors.Select(line => line[..8]));
        // Besides the error, a repeated return logs where the item came back before, flattened to
        // one line.
        string before = Assert.Single(log.lines, line => line.level == SLogType.Normal).text;
        Assert.StartsWith("上次调用,", before);
        Assert.Contains(nameof(WhatComesBackTwiceIsKeptOnce), before);
        Assert.DoesNotContain('\n', before);
    }

    [Fact]
    public void OnlySmallStreamsAndBuildersAreKept()
    {
        foreach (int size in new[] { 512, 1024 })
        {
            BytesWriteStream stream = BytesWriteStreamPool.create();
            stream.writeByteArr(new byte[size]);
            BytesWriteStreamPool.release(stream);
            BytesWriteStream next = BytesWriteStreamPool.create();
            Assert.Equal((size == 512, 0), (ReferenceEquals(stream, next), next.length()));
        }
        foreach (int length in new[] { 512, 513 })
        {
            StringBuilder builder = StringBuilderPool.create().Append('x', length);
            // The text must be taken before the builder is emptied for reuse. A builder of 512
            // characters is kept, one of 513 is dropped.
            Assert.Equal(length, StringBuilderPool.releaseStr(builder).Length);
            StringBuilder next = StringBuilderPool.create();
            Assert.Equal((length == 512, 0), (ReferenceEquals(builder, next), next.Length));
        }
    }

    [Fact]
    public void APoolOfPayloadsIsFilledAhead()
    {
        int made = 0;
        var pool = new DynamicDataPool<object>(() => ++made);
        pool.preCache(10);
        pool.preCache(10);
        Assert.Equal(20, made);
        for (int i = 0; i < 16; i++)
            pool.getOne();
        pool.preCache(10);
        // The totals fit a fill of twice the requested count, made when fewer than that are ready:
        // 20, then none, then 20 more once 16 are taken and 4 remain.
        Assert.Equal(40, made);
    }
}
