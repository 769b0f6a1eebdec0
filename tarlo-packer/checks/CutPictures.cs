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

    public void run(ContentTree content, List<Problem> problems) =>
        problems.AddRange(content.pictures.Value.all.AsParallel().AsOrdered()
            .Where(picture => picture is { nine: null, isBackground: false, mayBleed: false })
            .Select(picture => (picture, sides: cutSides(picture))).Where(entry => entry.sides != "")
            .Select(entry => new Problem(entry.picture.file, entry.picture.line, $"\"{entry.picture.name}\" is cut off at {entry.sides}: widen its viewBox", isWarning: true)));

    private static string cutSides(Picture picture)
    {
        XElement document = picture.document();
        float[] box = [.. document.Attribute("viewBox")!.Value.Split(' ').Select(number => float.Parse(number, CultureInfo.InvariantCulture))];
        (float x, float y) = (_margin * box[2] / picture.width, _margin * box[3] / picture.height);
        document.SetAttributeValue("viewBox", FormattableString.Invariant($"{box[0] - x} {box[1] - y} {box[2] + 2 * x} {box[3] + 2 * y}"));
        (int width, int height) = (picture.width + 2 * _margin, picture.height + 2 * _margin);
        document.SetAttributeValue("width", width);
        document.SetAttributeValue("height", height);
        using SKBitmap bitmap = PictureRenderer.draw(picture with { width = width, height = height, document = () => document }, 1);

        // One pixel is left to the soft edge of a line that ends exactly there.
        const int near = _margin - 1;
        var sides = new List<string>();
        lookAt("the left", new SKRectI(0, 0, near, height));
        lookAt("the top", new SKRectI(0, 0, width, near));
        lookAt("the right", new SKRectI(width - near, 0, width, height));
        lookAt("the bottom", new SKRectI(0, height - near, width, height));
        return string.Join(", ", sides);

        void lookAt(string side, SKRectI strip)
        {
            int seen = 0;
            for (int row = strip.Top; row < strip.Bottom; row++)
                for (int column = strip.Left; column < strip.Right; column++)
                    if (bitmap.GetPixel(column, row).Alpha > _seen)
                        seen++;
            if (seen > _pixels)
                sides.Add(side);
        }
    }
}
