using System.Security.Cryptography;

namespace Tarlo.Host;

/// <summary>
/// The sum of a bundle's bytes, which lies in the block before them: with it damage is found before a download is kept, and
/// when a kept one is opened.
/// </summary>
public static class BundleSeal
{
    private const int _length = SHA256.HashSizeInBytes;

    public static void write(byte[] bytes, int start) => SHA256.HashData(bytes.AsSpan(start), bytes.AsSpan(0, _length));

    /// <summary>True also for an empty block, as older bundles have it: there is nothing to compare with.</summary>
    public static bool isWhole(ReadOnlySpan<byte> bytes, int start)
    {
        if (bytes.Length < start || start < _length)
            return bytes.Length >= start;
        ReadOnlySpan<byte> seal = bytes[.._length];
        if (!seal.ContainsAnyExcept((byte)0))
            return true;
        Span<byte> sum = stackalloc byte[_length];
        SHA256.HashData(bytes[start..], sum);
        return seal.SequenceEqual(sum);
    }
}
