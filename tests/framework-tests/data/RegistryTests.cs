/*
 * Checks lookups by number or name, and the body and answer of a posted request. Makers map an id
 * range to factories and are merged into one table. ScoreRequest opens the protected write and
 * read steps of its base class, so that a request can be tested on plain bytes without a
 * connection.
 */
namespace Tarlo.Tests;

public class RegistryTests
{
    private static DataMaker maker(int from, params Func<BaseData>?[] list) => new() { offSet = from, list = list };

    [Fact]
    public void MakersAreMergedAndTheLaterWins()
    {
        var all = new DataMaker();
        all.addDic(maker(5, () => new PairRecord(), () => new PairRecord()));
        all.addDic(maker(9, () => new OneRecord()));
        // Covers ids 4 to 6. Its factory for 5 replaces the earlier one, but the null at 6 does
        // not erase what was there.
        all.addDic(maker(4, null, () => new ThreeRecord(), null));
        Assert.Equal([false, true, true, false, false, true, false], Enumerable.Range(4, 7).Select(all.contains));
        Assert.IsType<ThreeRecord>(all.getDataByID(5));
        Assert.IsType<PairRecord>(all.getDataByID(6));
        Assert.IsType<OneRecord>(all.getDataByID(9));
    }

    [Fact]
    public void NumbersGoRoundOrAreReported()
    {
        using var log = new LogCapture { needError = false };
        // Both bounds are excluded: after 2 the next would be 3, so it starts again at 1. Without
        // wrapping the numbers run on, and 3 and 4 are each reported.
        var round = new IndexMaker(0, 3, true);
        Assert.Equal([1, 2, 1, 2], Enumerable.Range(0, 4).Select(_ => round.get()));
        Assert.Empty(log.errors);
        var straight = new IndexMaker(0, 3, false);
        Assert.Equal([1, 2, 3, 4], Enumerable.Range(0, 4).Select(_ => straight.get()));
        Assert.Equal(2, log.errors.Count);
    }

    [Theory]
    [InlineData("public", 1)]
    [InlineData("private", 2)]
    [InlineData("protected", 3)]
    [InlineData("Public", 0)]
    [InlineData(null, 0)]
    public void VisibilityByName(string? name, int type) => Assert.Equal(type, VisitType.getTypeByName(name));

    [Theory]
    [InlineData(false, "012c49", "00", 0, 0)]
    [InlineData(true, "012c828149", "0745", 7, 5)]
    [InlineData(false, "012c49", "", -1, 0)]
    public void ARecordIsPostedWithItsId(bool isFull, string body, string answer, int code, int more)
    {
        var request = new ScoreRequest { score = 9 };
        request.setNeedFullWrite(isFull);
        // 012c is the id 300 in two plain bytes and 49 the score 9. The full form puts 82 and 81,
        // the outer and the class block length, before the score.
        Assert.Equal(body, request.getBody());
        request.take(Convert.FromHexString(answer));
        // An empty answer gives the code -1. A code other than 0 does not stop the rest from being
        // read: "0745" gives 7 and then 5.
        Assert.Equal((code, more), (request.code, request.more));
    }
}

[Data(300)]
public partial class ScoreRequest : BytesHttpRequest
{
    public int score;

    /// <summary>
    /// Filled from the answer and not stored, so it adds nothing to the posted body.
    /// </summary>
    [NotStored] public int more;

    public int code => _result;

    public string getBody()
    {
        write();
        return _postStream!.ToString();
    }

    public void take(byte[] answer)
    {
        _resultStream = new BytesReadStream(answer);
        read();
    }

    protected override void toRead() => more = _resultStream!.readInt();
}
