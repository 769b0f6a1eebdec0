using Matrix = System.Numerics.Matrix3x2;
using Point = System.Numerics.Vector2;

namespace Tarlo.Host;

/// <summary>The place of a native interface object within its parent. All places count from the bottom left, upwards.</summary>
public sealed class RectTransform : SceneComponent
{
    private static readonly Vector2 _screen = new(CanvasScaler.width, CanvasScaler.height);

    /// <summary>The part of the parent that it is tied to, from 0 to 1.</summary>
    public Vector2 anchorMin { get; set; } = new(0.5f, 0.5f);
    public Vector2 anchorMax { get; set; } = new(0.5f, 0.5f);

    /// <summary>The own point that the position is that of.</summary>
    public Vector2 pivot { get; set; } = new(0.5f, 0.5f);

    /// <summary>Where the pivot lies, seen from the anchors.</summary>
    public Vector2 anchoredPosition { get; set; }

    /// <summary>How much larger it is than the space between its anchors.</summary>
    public Vector2 sizeDelta { get; set; } = new(100, 100);

    /// <summary>The parent's place; null when it lies on the screen itself.</summary>
    private RectTransform? around
    {
        get
        {
            for (SceneObject? above = owner.parent; above != null; above = above.parent)
                if (above.get<RectTransform>() is { } place)
                    return place;
            return null;
        }
    }

    public Vector2 size => sizeIn(around?.size ?? _screen);

    /// <summary>Sets the size, whatever the anchors.</summary>
    public void setSize(float width, float height) => sizeDelta += new Vector2(width, height) - size;

    /// <summary>Where the pivot lies, seen from the parent's pivot.</summary>
    public Vector2 localPosition
    {
        get => anchoredPosition + fromParentPivot;
        set => anchoredPosition = value - fromParentPivot;
    }

    private Vector2 fromParentPivot
    {
        get
        {
            RectTransform? parent = around;
            Vector2 room = parent?.size ?? _screen, from = parent?.pivot ?? Vector2.zero, anchor = anchorPoint(room);
            return new Vector2(anchor.x - room.x * from.x, anchor.y - room.y * from.y);
        }
    }

    /// <summary>Where the pivot lies on the screen.</summary>
    public Vector2 worldPosition
    {
        get
        {
            Vector2 own = size;
            return toScreen(new Vector2(own.x * pivot.x, own.y * (1 - pivot.y)));
        }
    }

    /// <summary>The smallest upright rectangle around it on the screen.</summary>
    public Rect area
    {
        get
        {
            Vector2 own = size, a = toScreen(Vector2.zero), b = toScreen(new Vector2(own.x, 0)), c = toScreen(new Vector2(0, own.y)), d = toScreen(own);
            float left = Math.Min(Math.Min(a.x, b.x), Math.Min(c.x, d.x)), bottom = Math.Min(Math.Min(a.y, b.y), Math.Min(c.y, d.y));
            float right = Math.Max(Math.Max(a.x, b.x), Math.Max(c.x, d.x)), top = Math.Max(Math.Max(a.y, b.y), Math.Max(c.y, d.y));
            return new Rect(left, bottom, right - left, top - bottom);
        }
    }

    /// <summary>Whether a point of the screen lies on it.</summary>
    public bool contains(Vector2 point)
    {
        Vector2 own = size, inside = toLocal(point);
        return inside.x >= 0 && inside.y >= 0 && inside.x < own.x && inside.y < own.y;
    }

    /// <summary>A point of the screen as pictures and texts count: from the own left upper corner, downwards.</summary>
    public Vector2 toLocal(Vector2 point)
    {
        if (!Matrix.Invert(matrix, out Matrix inverse))
            return new Vector2(-1, -1);
        Point inside = Point.Transform(new Point(point.x, CanvasScaler.height - point.y), inverse);
        return new Vector2(inside.X, inside.Y);
    }

    private Vector2 toScreen(Vector2 inside)
    {
        Point there = Point.Transform(new Point(inside.x, inside.y), matrix);
        return new Vector2(there.X, CanvasScaler.height - there.Y);
    }

    internal Vector2 sizeIn(Vector2 room) => new(room.x * (anchorMax.x - anchorMin.x) + sizeDelta.x, room.y * (anchorMax.y - anchorMin.y) + sizeDelta.y);

    private Vector2 anchorPoint(Vector2 room) =>
        new(room.x * (anchorMin.x + (anchorMax.x - anchorMin.x) * pivot.x), room.y * (anchorMin.y + (anchorMax.y - anchorMin.y) * pivot.y));

    /// <summary>From the own left upper corner, downwards, to that of the screen.</summary>
    internal Matrix matrix => around is { } parent ? matrixIn(parent.size) * parent.matrix : matrixIn(_screen);

    /// <summary>The same to the parent's corner, when the parent is that large.</summary>
    internal Matrix matrixIn(Vector2 room)
    {
        Vector2 own = sizeIn(room), anchor = anchorPoint(room);
        Matrix result = Matrix.CreateTranslation(-own.x * pivot.x, -own.y * (1 - pivot.y));
        if (owner.scale != Vector3.one)
            result *= Matrix.CreateScale(owner.scale.x, owner.scale.y);
        if (owner.rotation.z != 0)
            result *= Matrix.CreateRotation(-owner.rotation.z * MathF.PI / 180);
        return result * Matrix.CreateTranslation(anchor.x + anchoredPosition.x, room.y - anchor.y - anchoredPosition.y);
    }
}
