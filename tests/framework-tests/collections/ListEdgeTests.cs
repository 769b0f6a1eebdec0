/*
 * Tests lists and the ring queue where length, capacity and contents part ways. The helper letters
 * makes a string of each character, so a joined list can be compared as text. Some cases read the
 * backing array through getValues, since a stale element behind the length stays unseen until the
 * list grows over it.
 */
namespace Tarlo.Tests;

/// <summary>Lists and queues where they grow, shrink, or are asked for what they don't have.</summary>
public class ListEdgeTests
{
    private static SList<string> letters(string text) => ObjectUtils.arrToSList(text.Select(c => c.ToString()).ToArray());

    /// <summary>
    /// A start below 0 becomes 0 and an end past the length is cut to it. Equal bounds give an
    /// empty part quietly, while crossed ones are also reported.
    /// </summary>
    [Theory]
    [InlineData(1, 3, "bc", false)]
    [InlineData(-3, 2, "ab", false)]
    [InlineData(2, 100, "cde", false)]
    [InlineData(2, 2, "", false)]
    [InlineData(3, 1, "", true)]
    public void PartsOfAList(int from, int end, string expected, bool isReported)
    {
        using var log = new LogCapture { needError = false };
        Assert.Equal(expected, string.Concat(letters("abcde").subList(from, end)));
        Assert.Equal(isReported ? 1 : 0, log.errors.Count(line => line.Contains("subList,数据非法,3,1")));
    }

    [Theory]
    [InlineData("a", 0, 0, 2)]
    [InlineData("a", 1, 2, 2)]
    [InlineData("a", 3, -1, 2)]
    [InlineData("c", 0, -1, -1)]
    [InlineData(null, 0, -1, -1)]
    public void Searches(string? value, int offset, int first, int last)
    {
        SList<string> list = letters("aba");
        Assert.Equal((first, last), (list.indexOf(offset, value!), list.lastIndexOf(value!)));
        Assert.Equal(-1, list.lastIndexOf(-1, value!));
        // The free room behind the elements isn't searched.
        Assert.Equal(last != -1, list.contains(value!));
    }

    [Fact]
    public void RemovedPlacesHoldNothing()
    {
        SList<string> list = letters("abc");
        Assert.Equal("b", list.remove(1));
        Assert.Equal((string?[])["a", "c", null, null], list.getValues());
        list.setLength(1);
        // Place 1 held c, and growing over it again must show null and not the old letter.
        list.growSize(3);
        Assert.Equal((string?[])["a", null, null], list);
        list.forEachAndClear(_ => list.add("later"));
        Assert.Equal((0, null, null, null), (list.size(), list.pop(), list.shift(), list.getLast()));
        Assert.All(list.getValues()[..3], Assert.Null);
    }

    [Fact]
    public void TheComparedPairsStayWhatTheyAre()
    {
        // Both sides of a duel draw random numbers inside such a comparison: another order would part them.
        SList<string> list = letters("jcahebgdif");
        var pairs = new List<string>();
        list.sort((a, b) =>
        {
            pairs.Add(a + b);
            return string.CompareOrdinal(a, b);
        });
        Assert.Equal("abcdefghij", string.Concat(list));
        // The first eight letters are sorted by insertion, each new one compared from the back: c
        // with j, a with j and c, h with j and c. The last two form their own run, and the pairs
        // from af on merge both runs.
        Assert.Equal("jc ja ca jh ch je he ce jb hb eb cb ab jg hg eg jd hd gd ed cd if af bf cf df ef gf gi hi ji", string.Join(' ', pairs));
    }

    [Fact]
    public void AWalkSeesTheListAsItBegan()
    {
        SList<string> list = letters("abc");
        var met = new List<string>();
        // The list doubles during this loop, but only the first three elements are met. some then
        // stops at b, and the two letters left by the cut are met backwards: abc, ab, ba.
        foreach (string value in list)
        {
            met.Add(value);
            list.add(value);
        }
        list.some(value => { met.Add(value); return value == "b"; });
        list.cutToLength(2);
        list.reverseForEach(met.Add);
        Assert.Equal("abcabba", string.Concat(met));
    }

    [Fact]
    public void AddThroughTheInterfaceAnswersTheFirstEqualPlace()
    {
        ISList list = letters("ab");
        Assert.Equal((0, 3), (list.Add("a"), list.Add("c")));
        Assert.Throws<InvalidCastException>(() => list.Add(1));
        list.Remove("a");
        Assert.Equal((3, "b"), (list.Count, list[0]));
    }

    [Fact]
    public void RoomOfNumberListsComesWithTheFirst()
    {
        var list = new IntList();
        Assert.Same(ObjectUtils.EmptyIntArr, list.getValues());
        Assert.Same(ObjectUtils.EmptyIntArr, list.toArray());
        list.unshift(5);
        list.add(6);
        Assert.Equal(4, list.capacity());
        list.add3(7, 8, 9);
        Assert.Equal(8, list.capacity());
        list.clear();
        // For these numbers setLength only moves the length, so the old 5 and 6 return;
        // ensureLength below gives zeros.
        list.setLength(2);
        Assert.Equal([5, 6], list.toArray());
        list.clear();
        list.ensureLength(2);
        Assert.Equal([0, 0], list.toArray());
        // Rounding this up to a power of two would need 2^31, which no int holds.
        Assert.Throws<OverflowException>(() => list.ensureCapacity((1 << 30) + 1));
        Assert.Throws<IndexOutOfRangeException>(() => list.get(-1));
        CharList letters = new();
        letters.addArr(['a', 'B']);
        letters.sort();
        Assert.Equal(['B', 'a'], letters);
    }

    [Fact]
    public void AFullRingIsWalkedWhole()
    {
        var queue = new SQueue<int>();
        for (int i = 1; i <= 4; i++)
            queue.offer(i);
        // A full ring has equal start and end, just like an empty one, so a walk can't tell from
        // these two alone whether there is anything to meet.
        Assert.Equal((4, 0, 0), (queue.capacity(), queue.getStart(), queue.getEnd()));
        Assert.Equal([1, 2, 3, 4], queue);
        queue.offer(5);
        Assert.Equal((8, 0, 5, 0), (queue.capacity(), queue.getStart(), queue.getEnd(), queue.get(5)));
        queue.removeFront(5);
        queue.clear();
        // clear leaves both positions at 5; reset below returns to 4 slots and position 0, from
        // where unshift wraps to 3.
        Assert.Equal((5, 5), (queue.getStart(), queue.getEnd()));
        queue.removeFront(1);
        queue.reset();
        queue.unshift(1);
        Assert.Equal((4, 3, 1, 1), (queue.capacity(), queue.getStart(), queue.peek(), queue.tail()));
    }
}
