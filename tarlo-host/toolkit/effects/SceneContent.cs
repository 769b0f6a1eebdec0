/*
 * Walks the tree of scene objects once for each sorting order and draws just the particle systems
 * of that order. So the sorting layer outranks the place in the tree, which decides only within
 * one layer.
 */
using System.Numerics;
using Tarlo.Host;

namespace Tarlo.Toolkit;

/// <summary>Shows a scene object with all particle systems beneath it in a native holder.</summary>
public sealed class SceneContent(SceneObject root) : INativeContent
{
    public SceneObject root { get; } = root;

    public void draw(DrawList list, in DrawState state)
    {
        for (int order = 0; order < SceneLayers.sortingCount; order++)
            draw(list, state, root, order);
    }

    private static void draw(DrawList list, in DrawState state, SceneObject part, int order)
    {
        // Leaves out everything beneath the object too.
        if (!part.active || part.destroyed)
            return;
        // Scale and rotation act about the object's own origin before it is moved, and the
        // parent's matrix comes last.
        Matrix3x2 matrix = Matrix3x2.CreateScale(part.scale.x, part.scale.y)
            * Matrix3x2.CreateRotation(part.rotation.z * MathF.PI / 180)
            * Matrix3x2.CreateTranslation(part.position.x, part.position.y) * state.matrix;
        var inner = new DrawState(matrix, state.alpha, state.greyed);
        foreach (SceneComponent component in part.components)
            if (component is ParticleSystem particles && particles.sortingOrder == order)
                particles.draw(list, inner);
        // Children follow the object's own particles, so within one order they lie in front.
        foreach (SceneObject child in part.children)
            draw(list, inner, child, order);
    }
}
