using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Tarlo.Packer;

/// <summary>Draws a picture's document into a PNG file.</summary>
public static class PictureRenderer
{
    /// <summary>Texture pixels to a design pixel: windows on large screens show more than the design's size.</summary>
    public const float RENDER_SCALE = 1.5f;

    /// <exception cref="InvalidDataException">Nothing could be drawn.</exception>
    public static byte[] render(Picture picture, float scale = RENDER_SCALE)
    {
        using var bitmap = draw(picture, scale);
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    public static SKBitmap draw(Picture picture, float scale)
    {
        using var svg = new SKSvg();
        if (svg.FromSvg(picture.document().ToString(SaveOptions.DisableFormatting)) is not { } drawing)
            throw new InvalidDataException("the picture can't be drawn");
        var bitmap = new SKBitmap(new SKImageInfo((int)MathF.Ceiling(picture.width * scale), (int)MathF.Ceiling(picture.height * scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(scale);
        canvas.ClipRect(new SKRect(0, 0, picture.width, picture.height));
        canvas.DrawPicture(drawing);
        return bitmap;
    }
}
