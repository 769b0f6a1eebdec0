using Microsoft.Xna.Framework.Graphics;
using StbImageSharp;
using Tarlo.Host;
using Texture = Tarlo.Host.Texture;

namespace Tarlo.Desktop;

/// <summary>Turns packed pictures into textures of the graphics card, each when it is first drawn, and makes their grey twins.</summary>
sealed class TextureStore(GraphicsDevice device)
{
    /// <summary>What a picture's handle holds: both forms, disposed of with the picture.</summary>
    sealed class Forms : IDisposable
    {
        public Texture2D? coloured, grey;

        public void Dispose()
        {
            coloured?.Dispose();
            grey?.Dispose();
        }
    }

    readonly HashSet<Texture> _broken = [];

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
            return form = make(picture, isGrey);
        }
        catch (Exception e)
        {
            _broken.Add(picture);
            Machine.current.console.error($"the picture \"{picture.name}\" can't be read: {e.Message}");
            return null;
        }
    }

    Texture2D make(Texture picture, bool isGrey)
    {
        ImageResult image = ImageResult.FromMemory(picture.bytes, ColorComponents.RedGreenBlueAlpha);
        byte[] pixels = image.Data;
        for (int i = 0; i < pixels.Length; i += 4)
        {
            if (isGrey)
                pixels[i] = pixels[i + 1] = pixels[i + 2] = (byte)((pixels[i] * 77 + pixels[i + 1] * 150 + pixels[i + 2] * 29) >> 8);
            // Colours are multiplied with their alpha here once, or soft edges get a dark rim.
            int alpha = pixels[i + 3];
            pixels[i] = (byte)(pixels[i] * alpha / 255);
            pixels[i + 1] = (byte)(pixels[i + 1] * alpha / 255);
            pixels[i + 2] = (byte)(pixels[i + 2] * alpha / 255);
        }
        var texture = new Texture2D(device, image.Width, image.Height);
        texture.SetData(pixels);
        return texture;
    }
}
