/*
 * Feeds bytes to the buffer that cuts a stream into frames, and collects the frames, errors and
 * log lines that come of it. The head of a frame tells its own width: 0x80 marks one byte, 0x40
 * two, 0x20 four, and 0x10 is followed by a full four-byte number. So "4080" is 0x4000 + 128.
 */
namespace Tarlo.Tests;

public sealed class FrameBufferTests : IDisposable
{
    private readonly LogCapture _log = new();
    private readonly LengthBasedFrameBytesBuffer _buffer = new(TarloSetting.msgBufSize);
    private readonly List<byte[]> _frames = [];
    private readonly List<string> _errors = [];

    public FrameBufferTests()
    {
        _buffer.setPieceCall((bytes, pos, len) => _frames.Add(bytes.AsSpan(pos, len).ToArray()));
        _buffer.setErrorCall(_errors.Add);
    }

    public void Dispose() => _log.Dispose();

    /// <summary>
    /// Multiples of 7 modulo 256 repeat only after 256 bytes, so a lost or shifted byte shows.
    /// </summary>
    private static byte[] body(int length) => Enumerable.Range(0, length).Select(i => (byte)(i * 7)).ToArray();

    private bool append(params byte[] bytes) => _buffer.append(bytes, 0, bytes.Length);

    /// <summary>
    /// The last case writes 300 in the widest form though two bytes would do, and is accepted all
    /// the same.
    /// </summary>
    [Theory]
    [InlineData(127, "ff", 0)]
    [InlineData(128, "4080", 0)]
    [InlineData(16384, "20004000", 1)]
    [InlineData(20000, "20004e20", 2)]
    [InlineData(300, "100000012c", 0)]
    public void AFrameComesOutWholeHoweverItArrives(int length, string head, int growths)
    {
        byte[] frame = [.. Convert.FromHexString(head), .. body(length)];
        Assert.True(append(frame));
        foreach (byte one in frame)
            Assert.True(append(one));
        // The end of one and the beginning of the next in one piece.
        Assert.True(append([.. frame, .. frame[..2]]));
        // Four frames in all: one whole, one byte by byte, one with the next one's first two
        // bytes, and the rest of that. With a four-byte head the cut falls inside the length
        // itself.
        Assert.True(append(frame[2..]));
        Assert.Equal(4, _frames.Count);
        Assert.All(_frames, found => Assert.Equal(body(length), found));
        Assert.Equal(0, _buffer.bytesAvailable());
        Assert.Equal(growths, _log.lines.Count(line => line.text.StartsWith("超出预设buffer大小")));
    }

    /// <summary>
    /// 0x05 has none of the four marks; 0x81 announces a single byte; 0x400001 is 4 MiB and one
    /// byte; ffffffff reads as -1.
    /// </summary>
    [Theory]
    [InlineData("05", "readLen,invalid number:5")]
    [InlineData("81", "readLen,invalid length:1")]
    [InlineData("20400001", "readLen,invalid length:4194305")]
    [InlineData("10ffffffff", "readLen,invalid length:-1")]
    public void WhatIsNoFrameIsRefused(string bytes, string error)
    {
        Assert.True(append(0x82, 1, 2));
        // The good frame behind the bad head isn't delivered either, and the error is told once.
        Assert.False(append([.. Convert.FromHexString(bytes), 0x82, 3, 4]));
        Assert.Equal([1, 2], Assert.Single(_frames));
        Assert.Equal([error], _errors);
    }

    [Fact]
    public void AFailingReaderCostsItsFrameOnly()
    {
        // Throws for the frame that begins with 1. `append` still returns true, logs the exception
        // and goes on to the frame with 3.
        _buffer.setPieceCall((bytes, pos, _) => _frames.Add(bytes[pos] == 1 ? throw new InvalidOperationException("boom") : [bytes[pos]]));
        Assert.True(append(0x82, 1, 2, 0x82, 3, 4));
        Assert.Equal([3], Assert.Single(_frames));
        Assert.Contains("boom", Assert.Single(_log.errors));
    }
}
