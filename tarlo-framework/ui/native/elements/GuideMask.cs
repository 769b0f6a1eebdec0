/*
 * Draws a coloured cover with a rectangular hole and decides which points it takes. GuideMask
 * keeps the area around the hole as up to four rectangles in _around and rebuilds them in draw
 * when the measured place or size changes. accepts asks the hole itself, so it doesn't depend on
 * drawing. UITouchIgnoreCom uses the same filter interface to refuse every point.
 */
using System.Numerics;
using Tarlo.Host;
using Tarlo.Layout;
using Tarlo.Native;
using Tarlo.Toolkit;
using Vector2 = Tarlo.Host.Vector2;

namespace TarloEngine.Native;

/// <summary>Covers its object except for a hole, through which fingers reach what lies behind.</summary>
public sealed class GuideMask : Graphic, IPointerFilter
{
    private readonly Vector4[] _around = new Vector4[4];
    private Vector2 _drawnSize;

    /// <summary>The place of the hole; null covers all.</summary>
    public RectTransform? hollow;

    /// <summary>Where the hole was when it was last drawn.</summary>
    public Vector2 center, size;

    public bool accepts(Vector2 point) => hollow?.contains(point) != true;

    public override void draw(DrawList list, in DrawState state, Vector2 whole)
    {
        Vector2 place = hollow?.anchoredPosition ?? Vector2.zero, hole = hollow?.size ?? Vector2.zero;
        // On the first draw _drawnSize is still zero, so a cover of any extent is built even
        // without a hole.
        if (place != center || hole != size || whole != _drawnSize)
        {
            (center, size, _drawnSize) = (place, hole, whole);
            rebuild(whole);
        }
        // A hole at an edge leaves a strip without width or height, which is skipped.
        foreach (Vector4 part in _around)
            if (part.Z > part.X && part.W > part.Y)
                list.quad(null, BlendMode.Normal, state.greyed, state.matrix, part, Vector4.Zero, state.apply(color.toRgba()));
    }

    private void rebuild(Vector2 whole)
    {
        Array.Clear(_around);
        _around[0] = new Vector4(0, 0, whole.x, whole.y);
        if (hollow == null)
            return;
        Rect hole = hollow.area;
        // The local y counts downwards, so the corner with yMax gives the top.
        Vector2 from = owner.get<RectTransform>()!.toLocal(new Vector2(hole.x, hole.yMax)), to = owner.get<RectTransform>()!.toLocal(new Vector2(hole.xMax, hole.y));
        float left = Math.Clamp(from.x, 0, whole.x), top = Math.Clamp(from.y, 0, whole.y), right = Math.Clamp(to.x, 0, whole.x), bottom = Math.Clamp(to.y, 0, whole.y);
        // In a whole of 100 by 80, a hole from (20, 10) to (50, 30) leaves (0, 0, 100, 10) above,
        // (0, 10, 20, 30) left, (50, 10, 100, 30) right and (0, 30, 100, 80) below.
        _around[0] = new Vector4(0, 0, whole.x, top);
        _around[1] = new Vector4(0, top, left, bottom);
        _around[2] = new Vector4(right, top, whole.x, bottom);
        _around[3] = new Vector4(0, bottom, whole.x, whole.y);
    }

    protected override void relink(SceneObject model) => hollow = owner.counterpart(model, hollow?.owner)?.get<RectTransform>() ?? hollow;
}

/// <summary>Makes its object, with all beneath it, transparent for fingers.</summary>
public sealed class UITouchIgnoreCom : SceneComponent, IPointerFilter
{
    public bool accepts(Vector2 point) => false;
}
