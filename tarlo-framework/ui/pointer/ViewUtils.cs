using Tarlo.Host;
using TarloEngine.Native;

namespace TarloEngine;

/// <summary>Walks over scene objects and the elements that stand for them.</summary>
public static class ViewUtils
{
    /// <summary>The object itself or the nearest one above it that is the root of an interface; null when there is none.</summary>
    public static SceneObject? GetRootCanvasTransform(SceneObject? transform)
    {
        while (transform != null && transform.get<CanvasScaler>() == null)
            transform = transform.parent;
        return transform;
    }

    /// <summary>The nearest element above one that is of a wanted type.</summary>
    public static UIObject? getRootByType(UIObject obj, params int[] types)
    {
        UIObject? above = obj.parent;
        while (above != null && !types.Contains(above.type))
            above = above.parent;
        return above;
    }

    /// <summary>The list's cell that an element is or lies in.</summary>
    public static UIObject? getRootGrid(UIObject? obj)
    {
        while (obj is { isGrid: false })
            obj = obj.parent;
        return obj;
    }

    /// <summary>Every descendant, depth-first in child order; the object itself first when asked.</summary>
    public static void doActionToChildren(SceneObject tf, Action<SceneObject>? action, bool hasSelf)
    {
        if (action == null)
            return;
        if (hasSelf)
            action(tf);
        foreach (SceneObject child in tf.children.ToArray())
            doActionToChildren(child, action, true);
    }
}
