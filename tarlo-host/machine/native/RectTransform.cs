namespace Tarlo.Host;

/// <summary>The place of a native interface object within its parent: held and touched, never drawn.</summary>
public sealed class RectTransform : SceneComponent
{
    /// <summary>The part of the parent that it is tied to, from 0 to 1.</summary>
    public Vector2 anchorMin { get; set; } = new(0.5f, 0.5f);
    public Vector2 anchorMax { get; set; } = new(0.5f, 0.5f);

    /// <summary>The own point that the position is that of.</summary>
    public Vector2 pivot { get; set; } = new(0.5f, 0.5f);

    /// <summary>Where the pivot lies, seen from the anchors.</summary>
    public Vector2 anchoredPosition { get; set; }

    /// <summary>How much larger it is than the space between its anchors.</summary>
    public Vector2 sizeDelta { get; set; } = new(100, 100);

    /// <summary>In pixels from the bottom left of the game's area.</summary>
    public Rect area
    {
        get
        {
            Rect around = owner.parent?.get<RectTransform>()?.area ?? new Rect(0, 0, Machine.current.window.size.x, Machine.current.window.size.y);
            float width = around.width * (anchorMax.x - anchorMin.x) + sizeDelta.x, height = around.height * (anchorMax.y - anchorMin.y) + sizeDelta.y;
            float x = around.x + around.width * (anchorMin.x + (anchorMax.x - anchorMin.x) * pivot.x) + anchoredPosition.x - width * pivot.x;
            float y = around.y + around.height * (anchorMin.y + (anchorMax.y - anchorMin.y) * pivot.y) + anchoredPosition.y - height * pivot.y;
            return new Rect(x, y, width, height);
        }
    }
}

/// <summary>Marks the root of a native interface; what lies beneath it gets pointer events.</summary>
public sealed class CanvasScaler : SceneComponent
{
    protected internal override void start() => Machine.current.pointer.canvases.Add(owner);

    protected internal override void onDestroy() => Machine.current.pointer.canvases.Remove(owner);
}
