/*
 * Feeds hand-made datagrams to a `Kcp` and reads back the messages it joins from them. There is no
 * output to give it, since the test never calls `update`.
 */
using System.Buffers.Binary;
using System.Text;

namespace Tarlo.Tests;

/// <summary>What a peer may send that no honest one does.</summary>
public sealed class KcpTests
{
    private const int _window = 4;

    private readonly Kcp _kcp = new(1000, 1024, _window, null!);

    /// <summary>A datagram with one letter of a message.</summary>
    internal static byte[] makePart(uint number, byte partsBehind)
    {
        // 24 bytes of header and one of content: conversation 1000, command 81 (push), the parts
        // behind, the number at 12 and the length 1 at 20. Number 2 carries the letter "c".
        byte[] bytes = new byte[25];
        BinaryPrimitives.WriteUInt32LittleEndian(bytes, 1000);
        (bytes[4], bytes[5], bytes[20], bytes[24]) = (81, partsBehind, 1, (byte)('a' + number));
        BinaryPrimitives.WriteUInt32LittleEndian(bytes.AsSpan(12), number);
        return bytes;
    }

    /// <summary>
    /// Each array holds what parts 0 to 3 claim to have behind them. In { 1, 3, 0, 0 } part 0
    /// announces one more, so "ab" is complete and the 3 in part 1 doesn't count. A claim of
    /// `_window` would mean five parts in a window of four, and `input` returns false.
    /// </summary>
    [Theory]
    [InlineData(new byte[] { 2, 1, 0, 0 }, "abc|d|")]
    [InlineData(new byte[] { 1, 3, 0, 0 }, "ab|c|d|")]
    [InlineData(new byte[] { 1, 0, 1, 3 }, "ab|cd|")]
    [InlineData(new byte[] { 3, 0, 0, 0 }, "abcd|")]
    [InlineData(new byte[] { 0, _window, 0, 0 }, "a|refused")]
    public void TheFirstPartTellsHowLongAMessageIs(byte[] partsBehind, string expected)
    {
        var heard = new StringBuilder();
        for (uint i = 0; i < partsBehind.Length; i++)
        {
            if (!_kcp.input(makePart(i, partsBehind[i])))
            {
                heard.Append("refused");
                break;
            }
            while (_kcp.peekSize() is >= 0 and var size)
            {
                byte[] message = new byte[size];
                Assert.Equal(size, _kcp.receive(message));
                heard.Append(Encoding.ASCII.GetString(message)).Append('|');
            }
        }
        Assert.Equal(expected, heard.ToString());
    }
}
