using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using StbImageSharp;

namespace Tarlo.Desktop;

/// <summary>
/// A decoded picture with all its smaller forms: what a texture is filled with. Needs no graphics card, so any thread can make it.
/// It lies outside the collected heap: a game that leaves no garbage is rarely collected, and megabytes would wait for that.
/// </summary>
internal sealed unsafe class PicturePixels : IDisposable
{
    private const uint _everySecondByte = 0x00FF00FF;

    private uint* _pixels;

    public int width { get; }
    public int height { get; }

    /// <summary>From full size down to one pixel, each half as large as the one before.</summary>
    public int levels { get; }

    /// <summary>Bytes of all levels together.</summary>
    public int size { get; }

    /// <exception cref="InvalidDataException">The bytes aren't a picture.</exception>
    public PicturePixels(byte[] png, bool isGrey)
    {
        int width, height, parts;
        // The library's handy form copies into a new array each time.
        byte* decoded = StbImage.stbi__load_and_postprocess_8bit(new StbImage.stbi__context(new MemoryStream(png)), &width, &height, &parts, (int)ColorComponents.RedGreenBlueAlpha);
        if (decoded == null)
            throw new InvalidDataException(StbImage.stbi__g_failure_reason);
        (this.width, this.height) = (width, height);
        try
        {
            levels = 1 + BitOperations.Log2((uint)Math.Max(width, height));
            for (int level = 0; level < levels; level++)
                size += pixelsOf(level).Length * sizeof(uint);
            _pixels = (uint*)NativeMemory.Alloc((nuint)size);
            multiplyAlpha(new ReadOnlySpan<uint>(decoded, width * height), pixelsOf(0), isGrey);
        }
        finally
        {
            Marshal.FreeHGlobal((nint)decoded);
        }
        for (int level = 1; level < levels; level++)
            halve(pixelsOf(level - 1), pixelsOf(level), widthOf(level - 1), heightOf(level - 1));
    }

    public int widthOf(int level) => Math.Max(1, width >> level);

    public int heightOf(int level) => Math.Max(1, height >> level);

    public Span<uint> pixelsOf(int level)
    {
        int start = 0;
        for (int larger = 0; larger < level; larger++)
            start += widthOf(larger) * heightOf(larger);
        return new Span<uint>(_pixels + start, widthOf(level) * heightOf(level));
    }

    /// <summary>Once here, or soft edges get a dark rim.</summary>
    private static void multiplyAlpha(ReadOnlySpan<uint> from, Span<uint> to, bool isGrey)
    {
        for (int i = 0; i < from.Length; i++)
        {
            uint pixel = from[i], alpha = pixel >> 24;
            if (alpha == 0)
            {
                to[i] = 0;
                continue;
            }
            if (isGrey)
                pixel = ((pixel & 0xFF) * 77 + (pixel >> 8 & 0xFF) * 150 + (pixel >> 16 & 0xFF) * 29 >> 8) * 0x010101;
            to[i] = alpha == 255 ? pixel | 0xFF000000 : scale(pixel & _everySecondByte, alpha) | scale(pixel >> 8 & 0xFF, alpha) << 8 | alpha << 24;
        }
    }

    /// <summary>Two bytes at once, multiplied with a share of 255 and rounded.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static uint scale(uint twoBytes, uint share)
    {
        uint product = twoBytes * share + 0x00800080;
        return product + (product >> 8 & _everySecondByte) >> 8 & _everySecondByte;
    }

    private static void halve(ReadOnlySpan<uint> from, Span<uint> to, int width, int height)
    {
        int w = Math.Max(1, width / 2), h = Math.Max(1, height / 2);
        int right = width > 1 ? 1 : 0, below = height > 1 ? width : 0;
        for (int y = 0, target = 0; y < h; y++)
            for (int x = 0, source = y * 2 * width; x < w; x++, source += 2)
                to[target++] = mean(from[source], from[source + right], from[source + below], from[source + right + below]);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static uint mean(uint a, uint b, uint c, uint d)
    {
        uint even = (a & _everySecondByte) + (b & _everySecondByte) + (c & _everySecondByte) + (d & _everySecondByte) + 0x00020002;
        uint odd = (a >> 8 & _everySecondByte) + (b >> 8 & _everySecondByte) + (c >> 8 & _everySecondByte) + (d >> 8 & _everySecondByte) + 0x00020002;
        return even >> 2 & _everySecondByte | (odd >> 2 & _everySecondByte) << 8;
    }

    public void Dispose()
    {
        NativeMemory.Free(_pixels);
        _pixels = null;
    }
}
