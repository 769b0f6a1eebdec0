/*
 * Draws the pictures that match a name onto PNG pages, so that they can be judged at their shown
 * size and as a small copy on three grounds. write picks the pictures and makes a Page for each
 * pair of package and ground; Page.draw then places them from left to right and starts rows and
 * pages as they fill up. The open bitmap, the cursor and the row height are the state that
 * placing, wrapping and saving share. The last page is only saved by finish, so draw has to end
 * with it.
 */
using SkiaSharp;

namespace Tarlo.Packer;

/// <summary>Sheets that show the pictures beside each other, to be judged by eye.</summary>
public static class ContactSheet
{
    private const int _width = 1600, _height = 1400, _margin = 16, _small = 64, _caption = 20;
    private const int _largest = 360;

    // Ivory, sky and lacquer: what pictures lie on in the game.
    private static readonly (string name, SKColor color, SKColor ink)[] _grounds =
    [
        ("ivory", new SKColor(0xFF, 0xF6, 0xE3), new SKColor(0x4A, 0x2C, 0x5E)),
        ("sky", new SKColor(0x7C, 0xC4, 0xF4), new SKColor(0x1B, 0x2A, 0x68)),
        ("lacquer", new SKColor(0x4B, 0x39, 0xAB), SKColors.White),
    ];

    public static int write(ContentTree content, string folder, string name)
    {
        // An empty name is contained in every name and so picks the whole stock; a package is
        // matched only by its full name.
        var pictures = content.pictures.Value.all.Where(picture => picture.name.Contains(name) || picture.package == name).ToList();
        if (pictures.Count == 0)
        {
            Console.Error.WriteLine($"no picture's name holds \"{name}\"");
            return 1;
        }
        Directory.CreateDirectory(folder);
        // The game's own: a machine may have no fonts.
        using SKTypeface letters = content.files("fonts", "vaultkin-main.*").Select(SKTypeface.FromFile).FirstOrDefault() ?? SKTypeface.CreateDefault();
        foreach (var group in pictures.GroupBy(picture => picture.package))
            foreach (var (ground, color, ink) in _grounds)
                new Page(Path.Combine(folder, $"{group.Key}-{ground}"), color, ink, letters).draw(group);
        return 0;
    }

    /// <summary>Fills pages from the top left.</summary>
    private sealed class Page(string path, SKColor ground, SKColor ink, SKTypeface letters)
    {
        /// <summary>
        /// Null while no page is open; the first place call then opens one through nextRow.
        /// </summary>
        private SKBitmap? _bitmap;
        private SKCanvas _canvas = null!;
        private int _x, _y, _rowHeight, _number;

        public void draw(IEnumerable<Picture> pictures)
        {
            foreach (var picture in pictures)
            {
                place(picture, 1);
                if (picture.nine != null)
                    place(picture, 2);
            }
            finish();
        }

        private void place(Picture picture, int stretch)
        {
            // Pictures are only scaled down here: 720 by 400 gives 0.5 and is shown as 360 by 200,
            // while 96 by 96 keeps its size.
            float shown = Math.Min(1, (float)_largest / Math.Max(picture.width, picture.height));
            int width = (int)(picture.width * shown) * stretch, height = (int)(picture.height * shown) * stretch;
            using var font = new SKFont(letters, 14);
            // The cell must hold the picture with its small copy and the gap between them, or the
            // name if that is wider, and is at least 180 wide.
            int needed = Math.Max(width + _margin + _small, Math.Max(180, (int)font.MeasureText(picture.name)));
            // The name stands below both the picture and its small copy.
            int below = stretch == 1 ? Math.Max(height, _small) : height;
            if (_bitmap == null || _x + needed > _width - _margin)
                nextRow();
            // Checked after the row break, since that moves _y down; a new page puts the cursor
            // back into its corner.
            if (_y + below + _caption > _height)
                nextPage();
            using var drawn = PictureRenderer.draw(picture, shown);
            using var image = SKImage.FromBitmap(drawn);
            // The nine-grid holds distances from the edges, but Skia takes the middle as a
            // rectangle: 20 on all sides of a 96 by 96 image gives 20 to 76 both ways.
            if (picture.nine is { } nine && stretch > 1)
                _canvas.DrawImageNinePatch(image, new SKRectI(nine[0], nine[1], image.Width - nine[2], image.Height - nine[3]), SKRect.Create(_x, _y, width, height), SKFilterMode.Linear);
            else
                _canvas.DrawImage(image, _x, _y, SKSamplingOptions.Default);
            // Unlike the scale above, this one may enlarge: 32 by 32 gives 2.
            float small = (float)_small / Math.Max(picture.width, picture.height);
            using var tiny = PictureRenderer.draw(picture, small);
            if (stretch == 1)
                _canvas.DrawImage(SKImage.FromBitmap(tiny), _x + width + 8, _y, SKSamplingOptions.Default);
            using var paint = new SKPaint { Color = ink, IsAntialias = true };
            _canvas.DrawText(picture.name, _x, _y + below + 15, SKTextAlign.Left, font, paint);
            _x += needed + _margin;
            _rowHeight = Math.Max(_rowHeight, below + _caption + _margin);
        }

        private void nextRow()
        {
            if (_bitmap == null)
                nextPage();
            else
                (_x, _y, _rowHeight) = (_margin, _y + _rowHeight, 0);
        }

        private void nextPage()
        {
            finish();
            _bitmap = new SKBitmap(_width, _height);
            _canvas = new SKCanvas(_bitmap);
            _canvas.Clear(ground);
            (_x, _y, _rowHeight) = (_margin, _margin, 0);
        }

        private void finish()
        {
            if (_bitmap == null)
                return;
            using (var data = _bitmap.Encode(SKEncodedImageFormat.Png, 100))
                File.WriteAllBytes($"{path}-{++_number}.png", data.ToArray());
            _canvas.Dispose();
            _bitmap.Dispose();
            _bitmap = null;
        }
    }
}
