/*
 * Builds untextured triangles from an outline: fill makes a fan with a soft rim, line makes rings
 * that follow the edge. Both shift the corners along normal and join neighbours with band, the
 * last corner to the first. The outline must run clockwise with y downwards; otherwise normal
 * points inwards, and rim and line land on the wrong side.
 */
using System.Numerics;
using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>Draws a closed outline, filled and with a line, its edges softened over one unit.</summary>
internal static class ShapeMesh
{
    private const float soft = 0.8f;

    public static void fill(DrawList list, in DrawState state, BlendMode blend, ReadOnlySpan<Vector2> outline, uint color)
    {
        int n = outline.Length;
        if (n < 3 || (color & 0xFF) == 0)
            return;
        color = state.apply(color);
        // Two corners for each point; the fan takes (n - 2) * 3 indices and the bands n * 6, which
        // fits into n * 9.
        int first = list.beginMesh(null, blend, state.greyed, n * 2, n * 9);
        for (int i = 0; i < n; i++)
        {
            Vector2 outwards = normal(outline, i) * (soft / 2);
            vertex(list, state, outline[i] - outwards, color);
            // Clearing just the alpha byte keeps the hue while the edge fades.
            vertex(list, state, outline[i] + outwards, color & 0xFFFFFF00);
        }
        // The fan starts at corner 0, so it suits outlines whose corners can all be seen from
        // there, as in convex ones.
        for (int i = 2; i < n; i++)
            list.triangle(first, first + i * 2 - 2, first + i * 2);
        for (int i = 0; i < n; i++)
            band(list, first + i * 2, first + (i + 1) % n * 2, 0, 1);
    }

    /// <summary>A line that lies inside the outline.</summary>
    public static void line(DrawList list, in DrawState state, BlendMode blend, ReadOnlySpan<Vector2> outline, float width, uint color)
    {
        int n = outline.Length;
        if (n < 2 || width <= 0 || (color & 0xFF) == 0)
            return;
        color = state.apply(color);
        int first = list.beginMesh(null, blend, state.greyed, n * 4, n * 18);
        // A width of 2 puts the rings 0.4 outside and 0.4, 1.6 and 2.4 inside; the first and last
        // are transparent.
        for (int i = 0; i < n; i++)
        {
            Vector2 outwards = normal(outline, i);
            vertex(list, state, outline[i] + outwards * (soft / 2), color & 0xFFFFFF00);
            vertex(list, state, outline[i] - outwards * (soft / 2), color);
            vertex(list, state, outline[i] - outwards * (width - soft / 2), color);
            vertex(list, state, outline[i] - outwards * (width + soft / 2), color & 0xFFFFFF00);
        }
        for (int i = 0; i < n; i++)
            for (int ring = 0; ring < 3; ring++)
                band(list, first + i * 4, first + (i + 1) % n * 4, ring, ring + 1);
    }

    private static void band(DrawList list, int a, int b, int inner, int outer)
    {
        list.triangle(a + inner, a + outer, b + outer);
        list.triangle(a + inner, b + outer, b + inner);
    }

    private static void vertex(DrawList list, in DrawState state, Vector2 point, uint color) => list.vertex(state.matrix, point.X, point.Y, 0, 0, color);

    /// <summary>Away from the inside, as long as keeps the line's width around a corner.</summary>
    private static Vector2 normal(ReadOnlySpan<Vector2> outline, int i)
    {
        Vector2 point = outline[i];
        Vector2 before = Vector2.Normalize(point - outline[(i + outline.Length - 1) % outline.Length]);
        Vector2 after = Vector2.Normalize(outline[(i + 1) % outline.Length] - point);
        Vector2 a = new(before.Y, -before.X), b = new(after.Y, -after.X);
        Vector2 sum = a + b;
        float length = sum.LengthSquared();
        // The scaled sum reaches the point where both shifted edges meet: at a right angle, (0,
        // -1) and (1, 0) give (1, -1). Where the outline nearly turns back, that point would run
        // far off, so one edge's normal serves.
        return length < 0.1f ? a : sum * (2 / length);
    }
}
