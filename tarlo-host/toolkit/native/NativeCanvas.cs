/*
 * Walks an active canvas and its descendants depth first, with matrix, alpha and greying handed
 * down from parent to child. Each object first works out its place and state, then draws its
 * graphics and lastly its active children, so that later ones lie on top. A clip lasts for one
 * object's subtree.
 */
using System.Numerics;
using Tarlo.Host;
using Tarlo.Toolkit;
using Vector2 = Tarlo.Host.Vector2;

namespace Tarlo.Native;

/// <summary>Draws scene objects as an interface: each object's own graphics first, then its children.</summary>
internal static class NativeCanvas
{
    private static readonly Vector2 _screen = new(CanvasScaler.width, CanvasScaler.height);

    public static void draw(DrawList list, SceneObject canvas)
    {
        if (canvas.isActiveInScene)
            draw(list, canvas, _screen, new DrawState(Matrix3x2.Identity, 1, false));
    }

    private static void draw(DrawList list, SceneObject part, Vector2 room, in DrawState around)
    {
        Matrix3x2 matrix = around.matrix;
        float alpha = around.alpha;
        bool isGreyed = around.greyed;
        Vector4? clipBefore = null;
        if (part.get<RectTransform>() is { } place)
        {
            // Needs the parent's room, so it comes before room becomes the object's own size.
            matrix = place.matrixIn(room) * matrix;
            room = place.sizeIn(room);
        }
        // A pass of its own, so that these components also affect graphics listed before them.
        // Alphas multiply: 0.5 within 0.5 gives 0.25.
        for (int i = 0; i < part.components.Count; i++)
            switch (part.components[i])
            {
                case CanvasGroup group: alpha *= group.alpha; break;
                case Button { interactable: false }: isGreyed = true; break;
                case RectMask { enabled: true }: clipBefore = list.clip(matrix, room.x, room.y); break;
            }
        if (alpha > 0 && !(clipBefore != null && list.isClippedAway))
        {
            var state = new DrawState(matrix, alpha, isGreyed);
            for (int i = 0; i < part.components.Count; i++)
                if (part.components[i] is Graphic { enabled: true } graphic)
                    graphic.draw(list, state, room);
            for (int i = 0; i < part.children.Count; i++)
                if (part.children[i].active)
                    draw(list, part.children[i], room, state);
        }
        // Also reached when drawing was skipped; otherwise the clip would cut the siblings that
        // follow.
        if (clipBefore is { } before)
            list.restoreClip(before);
    }
}
