using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Tarlo.Packer.Checks;

/// <summary>
/// Pictures that are drawn beyond their box: a texture would cut them off. Nine-grids, backgrounds and the cuts of sprites may,
/// and symbols marked <c>data-bleed</c>, which lie against the edge of something.
/// </summary>
public sealed class CutPictures : IContentCheck
{
    private const int _margin = 8;
    // What lies outside is told when it could be seen: the last breath of a glow can't.
    private const int _seen = 40, _pixels = 12;

    public void run(ContentTree content, List<Problem> problems, TextWriter log) =>
        problems.AddRange(content.pictures.Value.all.AsParallel().AsOrdered()
            .Where(picture => picture is { nine: null, isBackground: false, mayBleed: false } && isCut(picture))
            .Select(picture => new Problem(picture.file, picture.line, $"\"{picture.name}\" is drawn beyond its box of {picture.width} × {picture.height} and cut off", isWarning: true)));

    private static bool isCut(Picture picture)
    {
        XElement document = picture.document();
        float[] box = [.. document.Attribute("viewBox")!.Value.Split(' ').Select(number => float.Parse(number, CultureInfo.InvariantCulture))];
        (float x, float y) = (_margin * box[2] / picture.width, _margin * box[3] / picture.height);
        document.SetAttributeValue("viewBox", FormattableString.Invariant($"{box[0] - x} {box[1] - y} {box[2] + 2 * x} {box[3] + 2 * y}"));
        (int width, int height) = (picture.width + 2 * _margin, picture.height + 2 * _margin);
        document.SetAttributeValue("width", width);
        document.SetAttributeValue("height", height);
        using SKBitmap bitmap = PictureRenderer.draw(picture with { width = width, height = height, document = () => document }, 1);
        int outside = 0;
        for (int row = 0; row < height; row++)
            for (int column = 0; column < width; column++)
                // One pixel is left to the soft edge of a line that ends exactly there.
                if ((row < _margin - 1 || column < _margin - 1 || row > height - _margin || column > width - _margin) && bitmap.GetPixel(column, row).Alpha > _seen)
                    outside++;
        return outside > _pixels;
    }
}
