using Microsoft.Xna.Framework.Graphics;
using Tarlo.Host;
using Rectangle = Microsoft.Xna.Framework.Rectangle;
using Texture = Tarlo.Host.Texture;

namespace Tarlo.Desktop;

/// <summary>
/// Turns packed pictures into textures of the graphics card, and makes their grey twins. They are decoded beside the frames:
/// what comes out of a bundle is ready when the game gets it, all others follow some frames after they were first asked for.
/// </summary>
internal sealed class TextureStore(GraphicsDevice device)
{
    private const int _pixelsAtOnce = 1 << 18;

    /// <summary>What a picture's handle holds, disposed of with the picture.</summary>
    private sealed class Forms : IDisposable
    {
        public Form coloured, grey;
        /// <summary>The colours have been seen: without them the picture would go out for a moment when it turns grey.</summary>
        public bool wasColoured;

        public void Dispose()
        {
            coloured.Dispose();
            grey.Dispose();
        }
    }

    private struct Form : IDisposable
    {
        public bool isAsked;
        /// <summary>Decoded, until it is uploaded.</summary>
        public PicturePixels? pixels;
        public Texture2D? texture;

        public readonly void Dispose()
        {
            pixels?.Dispose();
            texture?.Dispose();
        }
    }

    /// <summary>Larger pictures go up in parts, so that none needs an array of its size.</summary>
    private readonly uint[] _part = new uint[_pixelsAtOnce];

    /// <summary>The bytes of all textures that there are.</summary>
    public long size { get; private set; }

    /// <summary>Decodes on the thread that has just read the picture.</summary>
    public static void prepare(Texture picture)
    {
        try
        {
            var forms = new Forms();
            forms.coloured.pixels = new PicturePixels(picture.bytes, false);
            forms.coloured.isAsked = true;
            picture.handle = forms;
        }
        catch (Exception)
        {
            // Reported when it is to be drawn.
        }
    }

    /// <summary>Uploads what was prepared, between two frames.</summary>
    public void upload(Texture picture)
    {
        if (picture.handle is Forms forms)
            upload(picture, ref forms.coloured);
    }

    /// <summary>Null while it isn't there yet, and for a picture that can't be read; that is logged once.</summary>
    public Texture2D? get(Texture picture, bool isGrey)
    {
        if (picture.released)
            return null;
        if (picture.handle is not Forms forms)
            picture.handle = forms = new Forms();
        ref Form form = ref isGrey ? ref forms.grey : ref forms.coloured;
        if (!form.isAsked)
        {
            form.isAsked = true;
            make(picture, forms, isGrey);
        }
        forms.wasColoured |= !isGrey;
        return form.texture ?? (forms.wasColoured ? forms.coloured.texture : null);
    }

    private void make(Texture picture, Forms forms, bool isGrey)
    {
        byte[] png = picture.bytes;
        Machine.current.bundles.makeBeside(faultOf(picture), () => new PicturePixels(png, isGrey), pixels =>
        {
            if (picture.released)
            {
                pixels.Dispose();
                return;
            }
            ref Form form = ref isGrey ? ref forms.grey : ref forms.coloured;
            form.pixels = pixels;
            upload(picture, ref form);
        });
    }

    private static string faultOf(Texture picture) => $"the picture \"{picture.name}\" can't be read";

    private void upload(Texture picture, ref Form form)
    {
        if (form.pixels is not { } pixels)
            return;
        form.pixels = null;
        using (pixels)
            try
            {
                form.texture = new Texture2D(device, pixels.width, pixels.height, true, SurfaceFormat.Color);
                int bytes = pixels.size;
                size += bytes;
                form.texture.Disposing += (_, _) => size -= bytes;
                fill(form.texture, pixels);
            }
            catch (Exception e)
            {
                // Larger than this graphics card allows, for example.
                Machine.current.console.error($"{faultOf(picture)}: {e.Message}");
            }
    }

    private void fill(Texture2D texture, PicturePixels pixels)
    {
        for (int level = 0; level < pixels.levels; level++)
        {
            int width = pixels.widthOf(level), height = pixels.heightOf(level), rows = Math.Max(1, _pixelsAtOnce / width);
            for (int top = 0; top < height; top += rows)
            {
                var part = new Rectangle(0, top, width, Math.Min(rows, height - top));
                pixels.pixelsOf(level).Slice(top * width, width * part.Height).CopyTo(_part);
                texture.SetData(level, part, _part, 0, width * part.Height);
            }
        }
    }
}
