namespace Tarlo.Host;

/// <summary>Marks the root of a native interface: what lies beneath it is drawn, and gets pointer events.</summary>
public sealed class CanvasScaler : SceneComponent
{
    /// <summary>The size in design units that everything visible is laid out for, whatever the window.</summary>
    public const float width = 750, height = 1334;

    protected internal override void start() => Machine.current.pointer.canvases.Add(owner);

    protected internal override void onDestroy() => Machine.current.pointer.canvases.Remove(owner);
}
