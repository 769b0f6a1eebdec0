using StbImageSharp;

namespace Tarlo.Desktop;

/// <summary>A decoded picture with all its smaller forms: what a texture is filled with. Needs no graphics card, so any thread can make it.</summary>
internal sealed class PicturePixels
{
    public readonly int width, height;

    /// <summary>From full size down to one pixel, each half as large as the one before.</summary>
    public readonly List<byte[]> levels = [];

    public PicturePixels(byte[] png, bool isGrey)
    {
        ImageResult image = ImageResult.FromMemory(png, ColorComponents.RedGreenBlueAlpha);
        (width, height) = (image.Width, image.Height);
        if (isGrey)
            takeColours(image.Data);
        multiplyAlpha(image.Data);
        levels.Add(image.Data);
        for (int w = width, h = height; w > 1 || h > 1; w = Math.Max(1, w / 2), h = Math.Max(1, h / 2))
            levels.Add(halve(levels[^1], w, h));
    }

    private static void takeColours(byte[] pixels)
    {
        for (int i = 0; i < pixels.Length; i += 4)
            pixels[i] = pixels[i + 1] = pixels[i + 2] = (byte)((pixels[i] * 77 + pixels[i + 1] * 150 + pixels[i + 2] * 29) >> 8);
    }

    /// <summary>Once here, or soft edges get a dark rim.</summary>
    private static void multiplyAlpha(byte[] pixels)
    {
        for (int i = 0; i < pixels.Length; i += 4)
        {
            int alpha = pixels[i + 3];
            if (alpha == 255)
                continue;
            pixels[i] = (byte)(pixels[i] * alpha / 255);
            pixels[i + 1] = (byte)(pixels[i + 1] * alpha / 255);
            pixels[i + 2] = (byte)(pixels[i + 2] * alpha / 255);
        }
    }

    private static byte[] halve(byte[] from, int width, int height)
    {
        int w = Math.Max(1, width / 2), h = Math.Max(1, height / 2);
        int right = width > 1 ? 4 : 0, below = height > 1 ? width * 4 : 0;
        var to = new byte[w * h * 4];
        for (int y = 0, target = 0; y < h; y++)
            for (int x = 0, source = y * 2 * width * 4; x < w; x++, source += 8)
                for (int part = source; part < source + 4; part++)
                    to[target++] = (byte)((from[part] + from[part + right] + from[part + below] + from[part + right + below] + 2) >> 2);
        return to;
    }
}
