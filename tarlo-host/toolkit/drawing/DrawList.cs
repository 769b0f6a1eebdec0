using System.Numerics;
using Tarlo.Layout;
using Texture = Tarlo.Host.Texture;

namespace Tarlo.Toolkit;

public struct Vertex
{
    public float x, y, u, v;
    /// <summary>0xRRGGBBAA, not premultiplied.</summary>
    public uint color;
}

public enum DrawKind
{
    /// <summary>Triangles with one texture, or none.</summary>
    Mesh,
    Text,
    /// <summary>What follows is the mask's shape, until the next one.</summary>
    MaskShape,
    /// <summary>What follows is drawn only inside the shape (outside, when inverted).</summary>
    MaskContent,
    MaskEnd,
}

/// <summary>One step of drawing a frame; all in root coordinates.</summary>
public struct DrawCommand
{
    public DrawKind kind;
    public Texture? texture;
    public BlendMode blend;
    public bool greyed;
    public bool inverted;
    /// <summary>The range of indices of a mesh.</summary>
    public int start, count;
    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 clip;

    public GlyphRun? run;
    public Matrix3x2 matrix;
    public float alpha;
    /// <summary>Of the glyphs that have none of their own.</summary>
    public uint color;
}

/// <summary>All that one frame shows, in the order of drawing. Its arrays are used again in the next frame.</summary>
public sealed class DrawList
{
    public Vertex[] vertices = new Vertex[4096];
    public int[] indices = new int[8192];
    public DrawCommand[] commands = new DrawCommand[256];

    public int vertexCount { get; private set; }
    public int indexCount { get; private set; }
    public int commandCount { get; private set; }

    private Vector4 _clip;

    public void clear(float width, float height)
    {
        vertexCount = indexCount = commandCount = 0;
        _clip = new Vector4(0, 0, width, height);
    }

    /// <summary>Cuts what follows to a rectangle within the present one; answers the present one, to restore it with.</summary>
    public Vector4 clip(in Matrix3x2 matrix, float width, float height)
    {
        Vector4 before = _clip;
        Vector2 a = Vector2.Transform(Vector2.Zero, matrix), b = Vector2.Transform(new Vector2(width, height), matrix);
        Vector2 least = Vector2.Max(Vector2.Min(a, b), new Vector2(_clip.X, _clip.Y));
        Vector2 most = Vector2.Min(Vector2.Max(a, b), new Vector2(_clip.Z, _clip.W));
        _clip = new Vector4(least, Math.Max(least.X, most.X), Math.Max(least.Y, most.Y));
        return before;
    }

    public void restoreClip(Vector4 clip) => _clip = clip;

    /// <summary>Nothing can be seen at present.</summary>
    public bool isClippedAway => _clip.Z <= _clip.X || _clip.W <= _clip.Y;

    /// <summary>Whether an area leaves the clip in any direction entirely.</summary>
    public bool isOutside(in Matrix3x2 matrix, float width, float height)
    {
        Vector2 a = Vector2.Transform(Vector2.Zero, matrix), b = Vector2.Transform(new Vector2(width, 0), matrix);
        Vector2 c = Vector2.Transform(new Vector2(0, height), matrix), d = b + c - a;
        Vector2 least = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), most = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return most.X < _clip.X || most.Y < _clip.Y || least.X > _clip.Z || least.Y > _clip.W;
    }

    /// <summary>Begins a mesh, or goes on with the last one when nothing else differs. The indices that follow count from the answer.</summary>
    public int beginMesh(Texture? texture, BlendMode blend, bool greyed, int vertexRoom, int indexRoom)
    {
        if (vertexCount + vertexRoom > vertices.Length)
            Array.Resize(ref vertices, Math.Max(vertices.Length * 2, vertexCount + vertexRoom));
        if (indexCount + indexRoom > indices.Length)
            Array.Resize(ref indices, Math.Max(indices.Length * 2, indexCount + indexRoom));
        if (commandCount > 0)
        {
            ref DrawCommand last = ref commands[commandCount - 1];
            if (last.kind == DrawKind.Mesh && last.texture == texture && last.blend == blend && last.greyed == greyed && last.clip == _clip)
                return vertexCount;
        }
        add(new DrawCommand { kind = DrawKind.Mesh, texture = texture, blend = blend, greyed = greyed, start = indexCount });
        return vertexCount;
    }

    public void vertex(in Matrix3x2 matrix, float x, float y, float u, float v, uint color)
    {
        ref Vertex target = ref vertices[vertexCount++];
        target.x = x * matrix.M11 + y * matrix.M21 + matrix.M31;
        target.y = x * matrix.M12 + y * matrix.M22 + matrix.M32;
        target.u = u;
        target.v = v;
        target.color = color;
    }

    public void triangle(int a, int b, int c)
    {
        indices[indexCount++] = a;
        indices[indexCount++] = b;
        indices[indexCount++] = c;
        commands[commandCount - 1].count += 3;
    }

    /// <summary>A rectangle of a texture; the texture's coordinates go from 0 to 1.</summary>
    public void quad(Texture? texture, BlendMode blend, bool greyed, in Matrix3x2 matrix, Vector4 place, Vector4 source, uint color)
    {
        int first = beginMesh(texture, blend, greyed, 4, 6);
        vertex(matrix, place.X, place.Y, source.X, source.Y, color);
        vertex(matrix, place.Z, place.Y, source.Z, source.Y, color);
        vertex(matrix, place.Z, place.W, source.Z, source.W, color);
        vertex(matrix, place.X, place.W, source.X, source.W, color);
        triangle(first, first + 1, first + 2);
        triangle(first, first + 2, first + 3);
    }

    public void text(GlyphRun run, in DrawState state, uint color) =>
        add(new DrawCommand { kind = DrawKind.Text, run = run, matrix = state.matrix, alpha = state.alpha, greyed = state.greyed, color = color });

    public void mask(DrawKind step, bool inverted = false) => add(new DrawCommand { kind = step, inverted = inverted });

    private void add(DrawCommand command)
    {
        if (commandCount == commands.Length)
            Array.Resize(ref commands, commandCount * 2);
        command.clip = _clip;
        commands[commandCount++] = command;
    }
}
