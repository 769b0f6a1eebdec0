using Tarlo.Host;
using Tarlo.Toolkit;

namespace Tarlo.Native;

/// <summary>Gives an object of the native interface a look, and something to touch.</summary>
public abstract class Graphic : SceneComponent, IPointerSurface
{
    public Color color = Color.white;

    /// <summary>Off, fingers reach what lies behind.</summary>
    public bool isTarget { get; set; } = true;

    /// <summary>Draws it from the left upper corner of its object.</summary>
    public abstract void draw(DrawList list, in DrawState state, Vector2 size);
}

/// <summary>Transparency of an object with all beneath it.</summary>
public sealed class CanvasGroup : SceneComponent
{
    public float alpha = 1;
}

/// <summary>Cuts off what leaves its object, for eyes and fingers.</summary>
public sealed class RectMask : SceneComponent, IPointerFilter
{
    public bool accepts(Vector2 point) => owner.get<RectTransform>()?.contains(point) != false;
}
