using System.Buffers.Binary;
using System.IO.Compression;

namespace Tarlo.Host;

/// <summary>
/// Tells whether a stranger's PNG file holds no more than the picture that it announces. A megabyte can unpack to a thousand, and
/// a decoder would take them all in before it notices.
/// </summary>
public static class PngData
{
    private const int _signature = 8, _frame = 12, _largestPixel = 8;

    public static bool fits(byte[] png, int width, int height)
    {
        using var packed = new MemoryStream();
        for (int at = _signature; at <= png.Length - _frame;)
        {
            int length = BinaryPrimitives.ReadInt32BigEndian(png.AsSpan(at));
            if (length < 0 || length > png.Length - at - _frame)
                return false;
            ReadOnlySpan<byte> name = png.AsSpan(at + 4, 4);
            if (name.SequenceEqual("IEND"u8))
                return unpacksTo(packed, ((long)_largestPixel * width + 2) * (height + 1));
            if (name.SequenceEqual("IDAT"u8))
                packed.Write(png, at + 8, length);
            at += _frame + length;
        }
        return false;
    }

    private static bool unpacksTo(MemoryStream packed, long most)
    {
        packed.Position = 0;
        using var content = new ZLibStream(packed, CompressionMode.Decompress);
        byte[] part = new byte[16 * 1024];
        try
        {
            for (int read; (read = content.Read(part)) > 0;)
                if ((most -= read) < 0)
                    return false;
            return true;
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }
}
