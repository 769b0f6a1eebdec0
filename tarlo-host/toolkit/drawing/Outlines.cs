/*
 * Turns a layout's shape into the corner points of a closed outline, with y growing downwards. The
 * method named of picks the builder, and curves are cut into straight pieces whose number comes
 * from steps. The first corner isn't repeated at the end, so a reader of the outline joins last
 * and first itself.
 */
using System.Globalization;
using System.Numerics;
using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>The corners of a graph's shape, clockwise.</summary>
internal static class Outlines
{
    public static Vector2[] of(GraphLayout look, float width, float height) => look.shape switch
    {
        GraphShape.Ellipse => ellipse(width, height),
        GraphShape.Polygon => polygon(look.points),
        _ => look.corner > 0 ? rounded(width, height, Math.Min(look.corner, Math.Min(width, height) / 2)) : [new(0, 0), new(width, 0), new(width, height), new(0, height)],
    };

    private static Vector2[] ellipse(float width, float height)
    {
        // A multiple of four puts a corner on each extreme, so the outline touches all four sides:
        // 100 by 60 gives steps(50) = 9, thus 36 corners.
        var outline = new Vector2[steps(Math.Max(width, height) / 2) * 4];
        for (int i = 0; i < outline.Length; i++)
        {
            float angle = MathF.Tau * i / outline.Length;
            outline[i] = new Vector2(width / 2 * (1 + MathF.Cos(angle)), height / 2 * (1 + MathF.Sin(angle)));
        }
        return outline;
    }

    private static Vector2[] rounded(float width, float height, float radius)
    {
        // In the order of the angles, which start at the right and turn towards the bottom: bottom
        // right, bottom left, top left, top right.
        Vector2[] centers = [new(width - radius, height - radius), new(radius, height - radius), new(radius, radius), new(width - radius, radius)];
        int count = steps(radius);
        var outline = new List<Vector2>();
        for (int quarter = 0; quarter < 4; quarter++)
            for (int i = 0; i <= count; i++)
            {
                float angle = MathF.PI / 2 * (quarter + (float)i / count);
                Vector2 point = centers[quarter] + radius * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
                // Where the radius is half a side, one arc ends where the next begins. The double
                // must go: ShapeMesh normalizes each edge, and one without length gives NaN.
                if (outline.Count == 0 || Vector2.DistanceSquared(outline[^1], point) > 0.01f)
                    outline.Add(point);
            }
        if (Vector2.DistanceSquared(outline[^1], outline[0]) <= 0.01f)
            outline.RemoveAt(outline.Count - 1);
        return [.. outline];
    }

    /// <summary>
    /// Pairs such as "0,0 40,0 20,30" are taken as they stand and aren't scaled to width and
    /// height.
    /// </summary>
    private static Vector2[] polygon(string points) =>
        [.. points.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(p => p.Split(',')).Select(p =>
            new Vector2(float.Parse(p[0], CultureInfo.InvariantCulture), float.Parse(p[1], CultureInfo.InvariantCulture)))];

    /// <summary>As many corners for a quarter turn as make it look round.</summary>
    private static int steps(float radius) => Math.Clamp((int)MathF.Sqrt(radius) + 2, 3, 24);
}
