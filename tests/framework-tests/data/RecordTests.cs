/*
 * Defines sample records and checks how they are written, read, copied, compared, dumped and
 * pooled. The full form wraps data in length-prefixed blocks, which lets differing classes read
 * each other, while the simple form writes bare fields. Records whose class is chosen at read time
 * are created by id through BytesControl, so TestRecordMaker.regist must run before such a read.
 */
namespace Tarlo.Tests;

[Data(1001)]
public partial class PairRecord : BaseData
{
    public int first;
    public int second;
}

[Data(1002)]
public partial class OneRecord : BaseData
{
    public int first;
}

[Data(1003)]
public partial class ThreeRecord : BaseData
{
    public int first;
    public int second;
    public int third = 9;
}

[Data(1004, order = new[] { nameof(texts), nameof(name), nameof(numbers), nameof(pair), nameof(pairs), nameof(maybe), nameof(any), nameof(level), nameof(rate) })]
public partial class RichRecord : BaseData
{
    public string name = "";
    public int[] numbers = [];
    public SMap<string, int> texts = new();
    public PairRecord pair = new();
    public SList<PairRecord?> pairs = new();
    // May be null without a report and comes back null, unlike name and numbers, whose null is
    // logged as an error.
    public SList<string>? maybe;
    // The value may be a subclass: a DerivedPair stored here is read back as a DerivedPair, which
    // needs its id to be registered.
    [AnyClass] public PairRecord any = new();
    public long level;
    public float rate;
    // Left out of the bytes and of the comparison: with 5 here, the record still equals its read
    // copy, which holds 0.
    [NotStored] public int cache;
}

[Data(1005)]
public partial class DerivedPair : PairRecord
{
    public bool more;
}

public class RecordTests
{
    private static string full(BaseData data)
    {
        var stream = new BytesWriteStream();
        data.writeBytesFull(stream);
        return stream.ToString();
    }

    [Fact]
    public void TheFourFormsHaveTheirExactBytes()
    {
        using var log = new LogCapture();
        string write(Action<BytesWriteStream> how)
        {
            var stream = new BytesWriteStream();
            how(stream);
            return stream.ToString();
        }
        DIntData pair = DIntData.create(3, 4);
        Assert.Equal("4344", write(pair.writeBytesSimple));
        // 83 is the length of the whole record and 82 that of the block with its fields; 43 and 44
        // are the values 3 and 4.
        Assert.Equal("83824344", full(pair));
        // 01 marks a value that is not null, and the id 41 sits inside the outer block, so a
        // reader can skip a record whose id it does not know. The simple form below has the same
        // marker and id but no lengths.
        Assert.Equal("018441824344", write(s => s.writeDataFull(pair)));
        Assert.Equal("01414344", write(s => s.writeDataSimple(pair)));
        Assert.Equal("00", write(s => s.writeDataFull(null)));
        var big = new BigNumberData { values = new IntList() };
        big.values.add2(1, 300);
        // The list is its count 82, then 41 for 1 and 212c for 300, which is 0x2000 plus 300.
        Assert.Equal("8584824121" + "2c", full(big));
        // Each class level has its own block inside the outer one: 82 4142 for the inherited pair
        // and 81 01 for the added flag.
        Assert.Equal("85" + "824142" + "8101", full(new DerivedPair { first = 1, second = 2, more = true }));
    }

    [Fact]
    public void OlderAndNewerClassesReadEachOtherAndTheRecordAfterThem()
    {
        var stream = new BytesWriteStream();
        new PairRecord { first = 1, second = 2 }.writeBytesFull(stream);
        new PairRecord { first = 3, second = 4 }.writeBytesFull(stream);
        foreach (BaseData other in new BaseData[] { new OneRecord(), new ThreeRecord() })
        {
            var reader = new BytesReadStream(stream.getByteArray());
            // OneRecord leaves a field unread and ThreeRecord asks for one too many. The block end
            // settles both, so the next record starts at the right byte.
            other.readBytesFull(reader);
            var next = new PairRecord();
            next.readBytesFull(reader);
            Assert.Equal((3, 4), (next.first, next.second));
        }
    }

    [Fact]
    public void EveryKindOfFieldIsReadCopiedComparedAndDumped()
    {
        TestRecordMaker.regist();
        var data = new RichRecord { name = "精灵", numbers = [1, 2], level = 5000000000, rate = 0.5f, any = new DerivedPair { first = 7, more = true }, cache = 5 };
        data.texts.put("a", 1);
        data.texts.put("b", -2);
        data.pair.second = 6;
        data.pairs.add(new PairRecord { first = 8 });
        data.pairs.add(null);
        foreach (bool isFull in new[] { true, false })
        {
            var stream = new BytesWriteStream();
            if (isFull)
                data.writeBytesFull(stream);
            else
                data.writeBytesSimple(stream);
            var read = new RichRecord();
            var reader = new BytesReadStream(stream.getByteArray());
            if (isFull)
                read.readBytesFull(reader);
            else
                read.readBytesSimple(reader);
            // Nothing may be left over; the simple form has no lengths that could hide a field
            // read wrongly.
            Assert.True(reader.isEmpty());
            Assert.True(data.dataEquals(read));
            Assert.True(Assert.IsType<DerivedPair>(read.any).more);
            Assert.Null(read.maybe);
            Assert.Equal(0, read.cache);
        }
        var copy = (RichRecord)data.clone()!;
        Assert.True(copy.dataEquals(data));
        copy.pairs.get(0)!.first = 9;
        // clone copies nested records, so the change stays in the copy, whereas shadowCopy below
        // shares the same list object.
        Assert.Equal(8, data.pairs.get(0)!.first);
        Assert.False(copy.dataEquals(data));
        var shadow = new RichRecord();
        shadow.shadowCopy(data);
        Assert.Same(data.pairs, shadow.pairs);
        Assert.Equal("PairRecord\r\n{\r\n\tfirst:1\r\n\tsecond:2\r\n}", new PairRecord { first = 1, second = 2 }.toDataString());
        Assert.Contains("\tnumbers:Array<int>(2)\r\n\t{\r\n\t\t0:1\r\n\t\t1:2\r\n\t}\r\n", data.toDataString());
    }

    [Fact]
    public void AMissingFieldIsReportedAndTheNextOnesStayInStep()
    {
        using var log = new LogCapture { needError = false };
        var data = new RichRecord { name = null!, numbers = null!, level = 7 };
        var stream = new BytesWriteStream();
        data.writeBytesSimple(stream);
        var read = new RichRecord();
        read.readBytesSimple(new BytesReadStream(stream.getByteArray()));
        // A null field still writes an empty value, so the reader gets "" and an empty array and
        // finds level where it expects it.
        Assert.Equal(("", 0, 7L), (read.name, read.numbers.Length, read.level));
        Assert.Equal(2, log.errors.Count);
        Assert.Contains("数据写入时为空,dataName:RichRecordfieldName:name", log.errors[0]);
    }

    [Fact]
    public void ARecordGoesBackResetAndComesOutAgain()
    {
        using var log = new LogCapture { needError = false };
        BytesControl.init();
        var data = (DIntData)BytesControl.createData(TarloDataType.DInt)!;
        Assert.Equal((-1, 0), (data.key, data.value));
        data.value = 5;
        data.release(BytesControl.mainDataPool);
        Assert.Same(data, BytesControl.createData(TarloDataType.DInt));
        // A reused record comes back with key 0, although a newly made one starts at -1, so the
        // key does not tell whether a record is fresh.
        Assert.Equal((0, 0), (data.key, data.value));
        Assert.Null(BytesControl.getDataByID(17));
        Assert.Contains("找不到Data类型,17", Assert.Single(log.errors));
    }
}

/// <summary>Registers the records of this file, as a code module does with its own.</summary>
internal static class TestRecordMaker
{
    public static void regist()
    {
        // A slot is the id minus offSet, so 1004 is slot 3. Slots 1 and 2 stay null, which leaves
        // OneRecord and ThreeRecord impossible to create by id.
        var maker = new DataMaker { offSet = 1001, list = new Func<BaseData>?[5] };
        maker.list[0] = () => new PairRecord();
        maker.list[3] = () => new RichRecord();
        maker.list[4] = () => new DerivedPair();
        BytesControl.addDataMaker(maker);
    }
}
