namespace Tarlo.Host;

/// <summary>A finger, or the mouse, over the native interface. Places count in design units from the bottom left.</summary>
public readonly record struct PointerEvent(int pointerId, Vector2 position, Vector2 delta);

/// <summary>A component that gets the pointer events of its object and of those beneath it. It takes those that it has a method for.</summary>
public interface IPointerTarget
{
    void OnPointerClick(PointerEvent evt) { }
    void OnPointerDown(PointerEvent evt) { }
    void OnPointerUp(PointerEvent evt) { }
    void OnPointerEnter(PointerEvent evt) { }
    void OnPointerExit(PointerEvent evt) { }
    void OnSelect() { }
    /// <summary>Each frame while its object is the selected one.</summary>
    void OnUpdateSelected() { }
    /// <summary>Another object was pressed.</summary>
    void OnDeselect() { }
}

/// <summary>The same for drags.</summary>
public interface IDragTarget
{
    void OnBeginDrag(PointerEvent evt) { }
    void OnDrag(PointerEvent evt) { }
    void OnEndDrag(PointerEvent evt) { }
}

/// <summary>A component that gives its object something to touch.</summary>
public interface IPointerSurface
{
    bool isTarget { get; }
}

/// <summary>A component that decides whether its object, and all beneath it, can be touched at a point.</summary>
public interface IPointerFilter
{
    bool accepts(Vector2 point);
}
