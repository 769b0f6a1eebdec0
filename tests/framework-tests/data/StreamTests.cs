/*
 * Pins the byte format of the write and read streams, and how they behave on damaged, oversized or
 * missing data. A table lists values with their exact hex form, and one test runs each row through
 * writing and reading. The other tests cover blocks, limits, packed booleans, compression and
 * buffer handling. Bad input is expected to give a default and often a log entry, so those tests
 * count the captured errors.
 */
namespace Tarlo.Tests;

public class StreamTests
{
    public static TheoryData<string, Action<BytesWriteStream>, Func<BytesReadStream, object>, object> values
    {
        get
        {
            var data = new TheoryData<string, Action<BytesWriteStream>, Func<BytesReadStream, object>, object>();
            // The highest bit of the first byte is the sign, and the next set bit tells the size:
            // 0x40 one byte, 0x20 two, 0x10 four, 0x08 a prefix with four bytes after it. So 63 is
            // 7f, 64 is 2040 and -64 is a040.
            void ints(string bytes, int value) => data.Add(bytes, s => s.writeInt(value), s => s.readInt(), value);
            void longs(string bytes, long value) => data.Add(bytes, s => s.writeLong(value), s => s.readLong(), value);
            void shorts(string bytes, int value) => data.Add(bytes, s => s.writeShort(value), s => s.readShort(), value);
            // Having no sign, this form starts its size marks at the highest bit, so one byte
            // reaches 127 (ff) and 128 becomes 4080.
            void words(string bytes, int value) => data.Add(bytes, s => s.writeUnsignedShort(value), s => s.readUnsignedShort(), value);
            void lengths(string bytes, int value) => data.Add(bytes, s => s.writeLen(value), s => s.readLen(), value);
            void texts(string bytes, string value) => data.Add(bytes, s => s.writeUTF(value), s => s.readUTF(), value);
            ints("40", 0);
            ints("c1", -1);
            ints("7f", 63);
            ints("2040", 64);
            ints("a040", -64);
            ints("3fff", 8191);
            ints("10002000", 8192);
            ints("90002000", -8192);
            ints("1fffffff", 268435455);
            ints("0810000000", 268435456);
            ints("087fffffff", int.MaxValue);
            // The magnitude 2147483648 does not fit a positive int, yet its four bytes still do,
            // behind the prefix 88 with the sign set.
            ints("8880000000", int.MinValue);
            longs("087ffffffe", 2147483646);
            // The five-byte form of a long ends at 2147483646; from here on eight bytes follow the
            // prefix 04.
            longs("04000000007fffffff", 2147483647);
            longs("848000000000000000", long.MinValue);
            shorts("102000", 8192);
            shorts("902000", -8192);
            words("ff", 127);
            words("4080", 128);
            words("204000", 16384);
            lengths("80", 0);
            lengths("4080", 128);
            lengths("20004000", 16384);
            lengths("1020000000", 536870912);
            texts("80", "");
            texts("83616263", "abc");
            // The length counts UTF-8 bytes, not characters: two characters take six bytes, hence
            // 86.
            texts("86e7b2bee781b5", "精灵");
            data.Add("3f800000", s => s.writeFloat(1), s => s.readFloat(), 1f);
            data.Add("3ff0000000000000", s => s.writeDouble(1), s => s.readDouble(), 1d);
            return data;
        }
    }

    [Theory]
    [MemberData(nameof(values))]
    public void EachValueHasItsExactBytesAndReadsBack(string bytes, Action<BytesWriteStream> write, Func<BytesReadStream, object> read, object value)
    {
        var stream = new BytesWriteStream();
        write(stream);
        Assert.Equal(bytes, stream.ToString());
        // A byte in front and behind must not disturb it.
        Assert.Equal(value, read(new BytesReadStream([9, .. stream.getByteArray(), 9], 1, stream.length())));
    }

    [Fact]
    public void BlocksNestAndGrowTheirLength()
    {
        var stream = new BytesWriteStream();
        stream.startWriteObj();
        stream.startWriteObj();
        stream.writeInt(5);
        stream.endWriteObj();
        stream.endWriteObj();
        // Outer length 2, inner length 1, then 45 for the value 5.
        Assert.Equal("828145", stream.ToString());
        stream.clear();
        stream.startWriteObj();
        stream.writeByteArr(new byte[200]);
        stream.endWriteObj();
        stream.writeInt(7);
        // A length of 200 no longer fits one byte and becomes 40c8, so the content has to start
        // one byte later than in a short block.
        Assert.Equal("40c8", stream.ToString()[..4]);
        var reader = new BytesReadStream(stream.getByteArray());
        reader.startReadObj();
        // Ending the block skips its 200 unread bytes, which is why the next read finds 7.
        reader.endReadObj();
        Assert.Equal(7, reader.readInt());
    }

    [Fact]
    public void TheEndOfDataIsSilentInABlockAndReportedOutside()
    {
        using var log = new LogCapture { needError = false };
        var stream = new BytesReadStream(Convert.FromHexString("824142" + "43"));
        stream.startReadObj();
        // The block holds only 1 and 2. Further reads give 0 without touching the 43 behind it,
        // and without an error, since a shorter block is normal for a record with fewer fields.
        Assert.Equal([1, 2, 0, 0], new[] { stream.readInt(), stream.readInt(), stream.readInt(), stream.readInt() });
        stream.endReadObj();
        Assert.Equal(3, stream.readInt());
        Assert.Empty(log.errors);
        Assert.Equal(0, stream.readInt());
        Assert.Contains("遇到文件尾,pos:4 length:4", Assert.Single(log.errors));
    }

    [Fact]
    public void DamagedNumbersAndCountsAreReportedAndHarmless()
    {
        using var log = new LogCapture { needError = false };
        Assert.Equal(0, new BytesReadStream([0x01]).readInt());
        Assert.Equal(0, new BytesReadStream([0x00]).readLen());
        // The count claims 2147483647 entries with no bytes behind it, so 0 is returned and a
        // caller does not allocate for it.
        Assert.Equal(0, new BytesReadStream(Convert.FromHexString("107fffffff")).readCount());
        Assert.Equal(0, new BytesReadStream([0x40]).readLen());
        Assert.False(new BytesReadStream([0, 0, 1]).checkVersion(1));
        Assert.Equal(3, log.errors.Count);
    }

    [Fact]
    public void AFixedStreamRefusesWhatDoesNotFit()
    {
        using var log = new LogCapture { needError = false };
        // A stream over a given array does not grow. The first four bytes fill it, and later
        // writes are dropped and logged, leaving the content as it was.
        var stream = new BytesWriteStream(new byte[4]);
        stream.writeRawInt(0x01020304);
        stream.writeByte(5);
        stream.writeUTF("too long");
        Assert.Equal("01020304", stream.ToString());
        Assert.Equal(3, log.errors.Count);
    }

    [Fact]
    public void PackedBooleansShareAByteAndNotAcrossBlocks()
    {
        var stream = new BytesWriteStream();
        stream.setUseBitBoolean(true);
        foreach (bool value in new[] { true, false, true })
            stream.writeBoolean(value);
        stream.startWriteObj();
        stream.writeBoolean(true);
        stream.endWriteObj();
        stream.writeBoolean(true);
        // 0d has bits 0, 2 and 3 set: the first three values and the one written after the block.
        // The block keeps its boolean in its own byte, 01, and the outer byte is then continued at
        // bit 3.
        Assert.Equal("0d8101", stream.ToString());
        var reader = new BytesReadStream(stream.getByteArray());
        reader.setUseBitBoolean(true);
        Assert.Equal([true, false, true], new[] { reader.readBoolean(), reader.readBoolean(), reader.readBoolean() });
        reader.startReadObj();
        reader.endReadObj();
        Assert.True(reader.readBoolean());
    }

    [Fact]
    public void AFewBytesThatUnpackToGigabytesAreRefused()
    {
        // 65 MiB of zeros, which shrink to at most 100,000 bytes, so the refusal must come from
        // the unpacked size and not from the input's.
        byte[] many = new byte[65 << 20];
        byte[] few = BytesUtils.compressByteArr(many, 0, many.Length);
        Assert.InRange(few.Length, 1, 100_000);
        Assert.Throws<InvalidDataException>(() => BytesUtils.uncompressByteArr(few, 0, few.Length));
    }

    [Fact]
    public void ChecksumAndCompression()
    {
        Assert.Equal([55042, 1, 0], new[] { "616263", "ff", "" }.Select(Convert.FromHexString).Select(bytes => BytesUtils.getHashCheck(bytes, 0, bytes.Length)));
        var stream = new BytesWriteStream();
        stream.writeUTF(new string('x', 1000));
        stream.compress();
        Assert.True(stream.length() < 100);
        var reader = new BytesReadStream(stream.getByteArray());
        // Compression replaced the whole content, so it must be undone before the first value is
        // read.
        reader.unCompress();
        Assert.Equal(1000, reader.readUTF().Length);
    }

    [Fact]
    public void AStreamGrowsInPowersOfTwoAndLosesItsFront()
    {
        var stream = new BytesWriteStream(5);
        stream.writeByteArr([1, 2, 3, 4, 5, 6, 7, 8]);
        // The requested 5 ends as a buffer of 8, and the ninth byte doubles it to 16.
        Assert.Equal(8, stream.getBuf().Length);
        stream.writeByte(9);
        Assert.Equal(16, stream.getBuf().Length);
        stream.removeFront(7);
        Assert.Equal(("0809", 2), (stream.ToString(), stream.getPosition()));
        // Asking to remove 3 of the remaining 2 bytes changes nothing.
        stream.removeFront(3);
        Assert.Equal(2, stream.length());
        stream.insertLenToPos(0, 200);
        Assert.Equal("40c80809", stream.ToString());
    }

    [Fact]
    public void LengthsAboveALimitAreReportedAndStand()
    {
        using var log = new LogCapture { needError = false };
        var stream = new BytesWriteStream();
        stream.setWriteLenLimit(100);
        stream.writeLen(99);
        stream.writeLen(100);
        // The limit itself already counts as too long: 100 is reported and 99 is not. The value is
        // still written, as e4, and read back unchanged.
        Assert.Equal("e3e4", stream.ToString());
        var reader = new BytesReadStream(stream.getByteArray());
        reader.setReadLenLimit(100);
        Assert.Equal((99, 100), (reader.readLen(), reader.readLen()));
        Assert.Equal(["writeLen,超过长度限制:100", "readLen,超过长度限制:100"], log.errors.Select(line => line.Split('\n')[0].TrimEnd()));
    }

    [Fact]
    public void AnUnknownRecordIsSkippedWithItsBlock()
    {
        using var log = new LogCapture { needError = false };
        var stream = new BytesWriteStream();
        stream.writeDataFull(new NamelessRecord());
        // A class without an id writes -1 (c1) and no fields; reading it gives null and logs
        // nothing.
        Assert.Equal("0181c1", stream.ToString());
        stream.writeDataFull(new PairRecord { first = 1 });
        stream.writeInt(7);
        var reader = new BytesReadStream(stream.getByteArray());
        Assert.Null(reader.readDataFull());
        BytesControl.init();
        reader.setPosition(3);
        // Nobody has registered the class of this record.
        stream.getBuf()[5] = 0x3F;
        // Starts at the second record, whose id 23e9 (1001) now reads 3fe9 (8169). Its block
        // length lets the reader pass over it and still find the 7.
        reader.setBuf(stream.getBuf(), 3, stream.length() - 3);
        Assert.Null(reader.readDataFull());
        Assert.Equal(7, reader.readInt());
        Assert.Null(reader.readDataFullNotNull());
        Assert.Contains("找不到Data类型", Assert.Single(log.errors));
    }

    private sealed class NamelessRecord : BaseData;

    [Fact]
    public void PiecesAreReadTogether()
    {
        var buffer = new BytesBuffer();
        buffer.append([9, 0x20], 1, 2);
        buffer.append([0x40, 0x45, 9], 0, 2);
        BytesReadStream reader = buffer.createReadStream();
        // 64 is written 2040 and its two bytes lie in different pieces, so they must be joined
        // without a gap. The 9s are outside the given ranges.
        Assert.Equal((64, 5, true), (reader.readInt(), reader.readInt(), reader.isEmpty()));
    }
}
