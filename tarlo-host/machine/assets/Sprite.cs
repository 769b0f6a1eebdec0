using System.Numerics;

namespace Tarlo.Host;

/// <summary>A part of a texture, to be shown as one picture.</summary>
/// <param name="whole">The texture's size in design units.</param>
/// <param name="area">The part that is shown, from the texture's left upper corner.</param>
/// <param name="grid">The insets that keep their size when it is stretched: left, top, right, bottom.</param>
public sealed record Sprite(Texture texture, Vector2 whole, Rect area, Vector4 grid = default)
{
    public static Sprite of(Texture texture) => new(texture, new Vector2(texture.width, texture.height), new Rect(0, 0, texture.width, texture.height));

    public float width => area.width;
    public float height => area.height;

    /// <summary>The part in shares of the texture: left, top, right, bottom.</summary>
    public Vector4 source => new(area.x / whole.x, area.y / whole.y, area.xMax / whole.x, area.yMax / whole.y);
}
