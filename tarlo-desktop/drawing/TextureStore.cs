using Microsoft.Xna.Framework.Graphics;
using Tarlo.Host;
using Texture = Tarlo.Host.Texture;

namespace Tarlo.Desktop;

/// <summary>Turns packed pictures into textures of the graphics card, each when it is first drawn, and makes their grey twins.</summary>
internal sealed class TextureStore(GraphicsDevice device)
{
    /// <summary>What a picture's handle holds: both forms, disposed of with the picture.</summary>
    private sealed class Forms : IDisposable
    {
        public Texture2D? coloured, grey;
        /// <summary>Decoded beforehand, until the first drawing.</summary>
        public PicturePixels? pixels;

        public void Dispose()
        {
            coloured?.Dispose();
            grey?.Dispose();
        }
    }

    private readonly HashSet<Texture> _broken = [];

    /// <summary>Does what takes long on the thread that has just read the picture, so that its first frame isn't a slow one.</summary>
    public static void prepare(Texture picture)
    {
        try
        {
            picture.handle = new Forms { pixels = new PicturePixels(picture.bytes, false) };
        }
        catch (Exception)
        {
            // Reported when it is to be drawn.
        }
    }

    /// <summary>Null for a picture that can't be read; that is logged once.</summary>
    public Texture2D? get(Texture picture, bool isGrey)
    {
        if (picture.released || _broken.Contains(picture))
            return null;
        var forms = picture.handle as Forms;
        if (forms == null)
            picture.handle = forms = new Forms();
        ref Texture2D? form = ref isGrey ? ref forms.grey : ref forms.coloured;
        if (form != null)
            return form;
        try
        {
            PicturePixels pixels = isGrey || forms.pixels == null ? new PicturePixels(picture.bytes, isGrey) : forms.pixels;
            if (!isGrey)
                forms.pixels = null;
            return form = upload(pixels);
        }
        catch (Exception e)
        {
            _broken.Add(picture);
            Machine.current.console.error($"the picture \"{picture.name}\" can't be read: {e.Message}");
            return null;
        }
    }

    private Texture2D upload(PicturePixels pixels)
    {
        var texture = new Texture2D(device, pixels.width, pixels.height, true, SurfaceFormat.Color);
        for (int level = 0; level < pixels.levels.Count; level++)
            texture.SetData(level, null, pixels.levels[level], 0, pixels.levels[level].Length);
        return texture;
    }
}
