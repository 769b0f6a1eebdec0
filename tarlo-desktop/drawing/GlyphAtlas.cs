using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using StbTrueTypeSharp;
using Tarlo.Toolkit;

namespace Tarlo.Desktop;

/// <summary>A glyph's place in an atlas page, and where it lies from the pen, in pixels.</summary>
internal readonly record struct GlyphPicture(Texture2D? page, float u, float v, float width, float height, float left, float top);

/// <summary>
/// Draws each character once for a size and outline, in white on shared textures. An outline is a picture of its own:
/// drawn beneath all fills it can have any colour, and overlaps don't add up.
/// </summary>
internal sealed class GlyphAtlas(GraphicsDevice device) : IDisposable
{
    private const int pageSize = 1024;
    private const int maxPages = 12;

    private readonly Dictionary<(Font font, int character, int size, int stroke), GlyphPicture> _glyphs = [];
    private readonly List<Texture2D> _pages = [];
    private int _x, _y, _rowHeight;

    /// <param name="size">Pixels for one em.</param>
    /// <param name="stroke">The outline's width in quarters of a pixel; 0 is the fill.</param>
    public GlyphPicture get(Font font, int character, int size, int stroke)
    {
        if (!_glyphs.TryGetValue((font, character, size, stroke), out GlyphPicture glyph))
            _glyphs.Add((font, character, size, stroke), glyph = draw(font, character, size, stroke / 4f));
        return glyph;
    }

    /// <summary>Between two frames: begins anew when the pages are many, as after a change of the window's size.</summary>
    public void tidy()
    {
        if (_pages.Count <= maxPages)
            return;
        _glyphs.Clear();
        Dispose();
    }

    private unsafe GlyphPicture draw(Font font, int character, int size, float stroke)
    {
        if (font.bytes.Length == 0 || character is ' ' or '\t')
            return default;
        var info = (StbTrueType.stbtt_fontinfo)(font.handle ??= StbTrueType.CreateFont(font.bytes, 0)
            ?? throw new InvalidDataException("the font \"" + font.name + "\" can't be drawn"));
        float scale = StbTrueType.stbtt_ScaleForMappingEmToPixels(info, size);
        int width, height, left, top;
        byte* bitmap = StbTrueType.stbtt_GetCodepointBitmap(info, scale, scale, character, &width, &height, &left, &top);
        if (bitmap == null || width == 0 || height == 0)
            return default;
        int margin = (int)MathF.Ceiling(stroke) + 1;
        int w = width + margin * 2, h = height + margin * 2;
        var pixels = new byte[w * h];
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
                pixels[(y + margin) * w + x + margin] = bitmap[y * width + x];
        StbTrueType.stbtt_FreeBitmap(bitmap, null);
        return place(stroke > 0 ? widen(pixels, w, stroke) : pixels, w, h, left - margin, top - margin);
    }

    /// <summary>
    /// Each pixel takes the strongest one within the radius, softened at its rim. The whole picture moves by each step of the brush;
    /// its margin is as wide as that, so nothing gets from one line into the next.
    /// </summary>
    private static byte[] widen(byte[] from, int w, float radius)
    {
        int reach = (int)MathF.Ceiling(radius + 0.5f);
        var to = new byte[from.Length];
        var softened = new Dictionary<float, byte[]> { [1] = from };
        for (int y = -reach; y <= reach; y++)
            for (int x = -reach; x <= reach; x++)
            {
                float strength = Math.Clamp(radius + 0.5f - MathF.Sqrt(x * x + y * y), 0, 1);
                if (strength <= 0)
                    continue;
                if (!softened.TryGetValue(strength, out byte[]? brush))
                    softened.Add(strength, brush = Array.ConvertAll(from, value => (byte)(value * strength)));
                int step = y * w + x;
                takeStronger(brush.AsSpan(Math.Max(0, -step)), to.AsSpan(Math.Max(0, step)));
            }
        return to;
    }

    private static void takeStronger(ReadOnlySpan<byte> from, Span<byte> to)
    {
        int length = Math.Min(from.Length, to.Length), i = 0;
        for (; i <= length - Vector<byte>.Count; i += Vector<byte>.Count)
            Vector.Max(new Vector<byte>(from[i..]), new Vector<byte>(to[i..])).CopyTo(to[i..]);
        for (; i < length; i++)
            to[i] = Math.Max(from[i], to[i]);
    }

    private GlyphPicture place(byte[] pixels, int w, int h, int left, int top)
    {
        if (w >= pageSize || h >= pageSize)
            return default;
        if (_x + w > pageSize)
        {
            _x = 0;
            _y += _rowHeight;
            _rowHeight = 0;
        }
        if (_pages.Count == 0 || _y + h > pageSize)
        {
            _pages.Add(new Texture2D(device, pageSize, pageSize));
            _x = _y = _rowHeight = 0;
        }
        var colours = new byte[w * h * 4];
        for (int i = 0; i < pixels.Length; i++)
            colours.AsSpan(i * 4, 4).Fill(pixels[i]);
        Texture2D page = _pages[^1];
        page.SetData(0, new Microsoft.Xna.Framework.Rectangle(_x, _y, w, h), colours, 0, colours.Length);
        var glyph = new GlyphPicture(page, (float)_x / pageSize, (float)_y / pageSize, w, h, left, top);
        _x += w;
        _rowHeight = Math.Max(_rowHeight, h);
        return glyph;
    }

    public static float share(float pixels) => pixels / pageSize;

    public void Dispose()
    {
        _pages.ForEach(page => page.Dispose());
        _pages.Clear();
    }
}
