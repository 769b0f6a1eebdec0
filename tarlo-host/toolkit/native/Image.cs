/*
 * Draws an object's rectangle filled with a colour, a sprite or a whole texture. Both classes hand
 * a quad or mesh to the draw list, sized by the object and tinted with color. Neither draws from a
 * texture that has been released.
 */
using System.Numerics;
using Tarlo.Host;
using Tarlo.Layout;
using Tarlo.Toolkit;
using Vector2 = Tarlo.Host.Vector2;

namespace Tarlo.Native;

/// <summary>A sprite, stretched over its object; without one a plain rectangle.</summary>
public sealed class Image : Graphic
{
    private float _fillAmount = 1;

    public Sprite? sprite;
    public FillMethod fillMethod;

    /// <summary>The filled part, from 0 to 1.</summary>
    public float fillAmount { get => _fillAmount; set => _fillAmount = Math.Clamp(value, 0, 1); }

    /// <summary>Gives the object the sprite's size.</summary>
    public void setNativeSize()
    {
        if (sprite != null)
            owner.get<RectTransform>()?.setSize(sprite.width, sprite.height);
    }

    public override void draw(DrawList list, in DrawState state, Vector2 size)
    {
        uint rgba = color.toRgba();
        var place = new Vector4(0, 0, size.x, size.y);
        // The lowest byte is alpha, so a fully transparent colour costs no drawing; a null sprite
        // passes this test and gets the plain rectangle.
        if ((rgba & 0xFF) == 0 || sprite is { texture.released: true })
            return;
        // The fill settings act only with a sprite; the plain rectangle covers the whole object
        // even at fillAmount 0.
        if (sprite == null)
            list.quad(null, BlendMode.Normal, state.greyed, state.matrix, place, Vector4.Zero, state.apply(rgba));
        else
            PictureMesh.draw(list, state, sprite.texture, BlendMode.Normal, new System.Numerics.Vector2(sprite.width, sprite.height), sprite.grid, false,
                place, rgba, fillMethod, fillAmount, null, sprite.source);
    }
}

/// <summary>A whole texture, stretched over its object; without one a plain rectangle.</summary>
public sealed class RawImage : Graphic
{
    public Texture? texture;

    public void setNativeSize()
    {
        if (texture != null)
            owner.get<RectTransform>()?.setSize(texture.width, texture.height);
    }

    public override void draw(DrawList list, in DrawState state, Vector2 size)
    {
        // A null texture passes too and gives the plain rectangle; 0 to 1 in both directions takes
        // in the whole texture.
        if (texture is not { released: true })
            list.quad(texture, BlendMode.Normal, state.greyed, state.matrix, new Vector4(0, 0, size.x, size.y), new Vector4(0, 0, 1, 1), state.apply(color.toRgba()));
    }
}
