using System.Numerics;
using Tarlo.Host;

namespace Tarlo.Toolkit;

/// <summary>Shows a scene object with all particle systems beneath it in a native holder.</summary>
public sealed class SceneContent(SceneObject root) : INativeContent
{
    public SceneObject root { get; } = root;

    public void draw(DrawList list, in DrawState state) => draw(list, state, root);

    private static void draw(DrawList list, in DrawState state, SceneObject part)
    {
        if (!part.active || part.destroyed)
            return;
        Matrix3x2 matrix = Matrix3x2.CreateScale(part.scale.x, part.scale.y)
            * Matrix3x2.CreateRotation(part.rotation.z * MathF.PI / 180)
            * Matrix3x2.CreateTranslation(part.position.x, part.position.y) * state.matrix;
        var inner = new DrawState(matrix, state.alpha, state.greyed);
        foreach (SceneComponent component in part.components)
            (component as ParticleSystem)?.draw(list, inner);
        foreach (SceneObject child in part.children)
            draw(list, inner, child);
    }
}
