using System.Numerics;
using Tarlo.Layout;
using Texture = Tarlo.Host.Texture;

namespace Tarlo.Toolkit;

/// <summary>Draws a texture into a rectangle: whole, as a nine-grid, repeated, or filled in part.</summary>
internal static class PictureMesh
{
    /// <param name="natural">The picture's size in design units.</param>
    /// <param name="grid">The insets that keep their size: left, top, right, bottom.</param>
    /// <param name="place">Left, top, right, bottom in the object's coordinates.</param>
    /// <param name="frame">Cuts off what lies outside.</param>
    /// <param name="source">The part of the texture that is the picture, in shares; null is all of it.</param>
    public static void draw(DrawList list, in DrawState state, Texture texture, BlendMode blend, Vector2 natural, Vector4 grid, bool tile,
        Vector4 place, uint color, FillMethod fill, float amount, Vector4? frame = null, Vector4? source = null)
    {
        float width = place.Z - place.X, height = place.W - place.Y;
        if (width <= 0 || height <= 0 || (fill != FillMethod.None && amount <= 0))
            return;
        color = state.apply(color);
        Vector4 region = source ?? new Vector4(0, 0, 1, 1);
        if (fill is FillMethod.Clockwise or FillMethod.CounterClockwise && amount < 1)
        {
            drawPie(list, state, texture, blend, place, region, color, fill == FillMethod.Clockwise, amount);
            return;
        }
        Vector4 visible = fill switch
        {
            FillMethod.Left => new Vector4(place.X, place.Y, place.X + width * amount, place.W),
            FillMethod.Right => new Vector4(place.Z - width * amount, place.Y, place.Z, place.W),
            FillMethod.Top => new Vector4(place.X, place.Y, place.Z, place.Y + height * amount),
            FillMethod.Bottom => new Vector4(place.X, place.W - height * amount, place.Z, place.W),
            _ => place,
        };
        if (frame is { } limit)
            visible = new Vector4(Math.Max(visible.X, limit.X), Math.Max(visible.Y, limit.Y), Math.Min(visible.Z, limit.Z), Math.Min(visible.W, limit.W));
        if (tile)
        {
            for (float y = place.Y; y < place.W; y += natural.Y)
                for (float x = place.X; x < place.Z; x += natural.X)
                    part(list, state, texture, blend, new Vector4(x, y, x + natural.X, y + natural.Y), region, visible, color);
            return;
        }
        if (grid == Vector4.Zero)
        {
            part(list, state, texture, blend, place, region, visible, color);
            return;
        }

        // Lower than it was drawn, a picture shrinks as a whole: its corners stay round, and the strip between them keeps its share.
        float shrink = Math.Min(1, height / natural.Y);
        // Insets wider than the object shrink further, so that the corners never cross.
        float shrinkX = Math.Min(shrink, width / Math.Max(1, grid.X + grid.Z));
        Span<float> xs = [place.X, place.X + grid.X * shrinkX, place.Z - grid.Z * shrinkX, place.Z];
        Span<float> ys = [place.Y, place.Y + grid.Y * shrink, place.W - grid.W * shrink, place.W];
        float across = (region.Z - region.X) / natural.X, down = (region.W - region.Y) / natural.Y;
        // Of a middle that is narrower than it was drawn, a part is enough; pressed together, its outline would fade.
        float spare = Math.Max(0, natural.X - grid.X - grid.Z - (xs[2] - xs[1]) / shrink) / 2;
        Span<float> us = [region.X, region.X + grid.X * across, region.X + (grid.X + spare) * across, region.Z - (grid.Z + spare) * across, region.Z - grid.Z * across, region.Z];
        Span<float> vs = [region.Y, region.Y + grid.Y * down, region.W - grid.W * down, region.W];
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
                part(list, state, texture, blend, new Vector4(xs[column], ys[row], xs[column + 1], ys[row + 1]),
                    new Vector4(us[column * 2], vs[row], us[column * 2 + 1], vs[row + 1]), visible, color);
    }

    private static void part(DrawList list, in DrawState state, Texture texture, BlendMode blend, Vector4 place, Vector4 source, Vector4 visible, uint color)
    {
        Vector4 cut = new(Math.Max(place.X, visible.X), Math.Max(place.Y, visible.Y), Math.Min(place.Z, visible.Z), Math.Min(place.W, visible.W));
        if (cut.Z <= cut.X || cut.W <= cut.Y)
            return;
        if (cut != place)
        {
            float u = (source.Z - source.X) / (place.Z - place.X), v = (source.W - source.Y) / (place.W - place.Y);
            source = new Vector4(source.X + (cut.X - place.X) * u, source.Y + (cut.Y - place.Y) * v,
                source.Z - (place.Z - cut.Z) * u, source.W - (place.W - cut.W) * v);
        }
        list.quad(texture, blend, state.greyed, state.matrix, cut, source, color);
    }

    /// <summary>A part of the full turn, from the top.</summary>
    private static void drawPie(DrawList list, in DrawState state, Texture texture, BlendMode blend, Vector4 place, Vector4 region, uint color, bool clockwise, float amount)
    {
        // The rectangle's outline as seen from its centre, from the top over its corners, each with its share of the turn.
        float end = amount * MathF.Tau;
        Span<float> corners = [0, MathF.PI / 4, MathF.PI * 3 / 4, MathF.PI * 5 / 4, MathF.PI * 7 / 4, MathF.Tau];
        int first = list.beginMesh(texture, blend, state.greyed, 8, 18);
        corner(list, state, place, region, 0.5f, 0.5f, color);
        int count = 0;
        foreach (float angle in corners)
        {
            Vector2 point = onOutline(Math.Min(angle, end));
            corner(list, state, place, region, clockwise ? point.X : 1 - point.X, point.Y, color);
            if (count++ > 0)
                list.triangle(first, first + count - 1, first + count);
            if (angle >= end)
                break;
        }
    }

    private static Vector2 onOutline(float angle)
    {
        var direction = new Vector2(MathF.Sin(angle), -MathF.Cos(angle));
        return new Vector2(0.5f) + direction * (0.5f / Math.Max(Math.Abs(direction.X), Math.Abs(direction.Y)));
    }

    private static void corner(DrawList list, in DrawState state, Vector4 place, Vector4 region, float u, float v, uint color) =>
        list.vertex(state.matrix, place.X + (place.Z - place.X) * u, place.Y + (place.W - place.Y) * v,
            region.X + (region.Z - region.X) * u, region.Y + (region.W - region.Y) * v, color);
}
