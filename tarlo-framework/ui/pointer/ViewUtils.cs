using Tarlo.Host;

namespace TarloEngine;

/// <summary>Walks over scene objects.</summary>
public static class ViewUtils
{
    /// <summary>Every descendant, depth first in child order; the object itself first when asked.</summary>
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

/// <summary>A register for notices between views. Nothing in the game uses it yet.</summary>
public sealed class ViewControl : SEventRegister
{
    private static ViewControl? _instance;

    public static ViewControl instance => _instance ??= new ViewControl();
}
