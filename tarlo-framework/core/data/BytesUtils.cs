using System.IO.Compression;

namespace TarloEngine;

/// <summary>What both directions of the byte streams share.</summary>
public static class BytesUtils
{
    /// <summary>Stands wherever there are no bytes.</summary>
    public static readonly byte[] EmptyByteArr = [];

    // A few bytes can unpack to gigabytes.
    private const int _mostUncompressed = 64 << 20, _blockSize = 64 << 10;

    [ThreadStatic] private static MemoryStream? _compressed;

    /// <summary>A checksum that detects damage. It is no secure digest.</summary>
    public static int getHashCheck(byte[] buf, int off, int length)
    {
        int h = 0;
        foreach (byte unsigned in buf.AsSpan(off, length))
        {
            int b = (sbyte)unsigned;
            h = (h << 4) ^ (h >> 3) ^ (b << 1) ^ (b >> 2);
        }
        return h;
    }

    /// <summary>The bytes in the zlib format.</summary>
    public static byte[] compressByteArr(byte[] buf, int off, int len) => compress(buf.AsSpan(off, len)).ToArray();

    /// <summary>The same without a copy, good until this thread compresses again.</summary>
    public static Span<byte> compress(ReadOnlySpan<byte> bytes)
    {
        MemoryStream result = _compressed ??= new MemoryStream();
        result.SetLength(0);
        using (var zlib = new ZLibStream(result, CompressionLevel.Optimal, true))
            zlib.Write(bytes);
        return result.GetBuffer().AsSpan(0, (int)result.Length);
    }

    /// <summary>The contents of a zlib stream. Damaged input raises the library's error.</summary>
    /// <exception cref="InvalidDataException">It is damaged, or holds more than any file of the game.</exception>
    public static byte[] uncompressByteArr(byte[] buf, int off, int len)
    {
        var result = new MemoryStream();
        byte[] block = new byte[_blockSize];
        using var zlib = new ZLibStream(new MemoryStream(buf, off, len), CompressionMode.Decompress);
        for (int count; (count = zlib.Read(block)) > 0;)
        {
            if (result.Length + count > _mostUncompressed)
                throw new InvalidDataException("more than " + _mostUncompressed + " bytes");
            result.Write(block, 0, count);
        }
        return result.ToArray();
    }

    /// <summary>The bytes as two hexadecimal digits each.</summary>
    public static string bytesToString(byte[] buf, int off, int length) => Convert.ToHexStringLower(buf, off, length);

    /// <summary>0, or the smallest power of two that holds so many bytes.</summary>
    public static int getCapacitySize(int size) => MathUtils.getPowerOf2(size);
}
