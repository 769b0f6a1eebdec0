using Tarlo.Host;
using Tarlo.Layout;
using Tarlo.Toolkit;

namespace Tarlo.Native;

/// <summary>A rounded rectangle with a line: for what must be there before any picture is loaded.</summary>
public sealed class Box : Graphic
{
    private System.Numerics.Vector2[] _outline = [];
    private (Vector2 size, float corner) _drawn;

    public float corner, line;
    public Color lineColor = Color.black;

    public override void draw(DrawList list, in DrawState state, Vector2 size)
    {
        if (_drawn != (size, corner))
            _outline = Outlines.of(new GraphLayout { corner = corner }, size.x, size.y);
        _drawn = (size, corner);
        ShapeMesh.fill(list, state, BlendMode.Normal, _outline, color.toRgba());
        ShapeMesh.line(list, state, BlendMode.Normal, _outline, line, lineColor.toRgba());
    }
}
