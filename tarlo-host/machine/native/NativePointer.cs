namespace Tarlo.Host;

/// <summary>A pointer over an object of the native interface.</summary>
public readonly record struct PointerEvent(int pointerId, Vector2 position, Vector2 delta);

/// <summary>A component that gets the pointer events of its object and of those beneath it.</summary>
public interface IPointerTarget
{
    void OnPointerClick(PointerEvent evt);
    void OnPointerDown(PointerEvent evt);
    void OnPointerUp(PointerEvent evt);
    void OnPointerEnter(PointerEvent evt);
    void OnPointerExit(PointerEvent evt);
    void OnSelect();
    /// <summary>Each frame while its object is the selected one.</summary>
    void OnUpdateSelected();
}

/// <summary>The same for drags.</summary>
public interface IDragTarget
{
    void OnBeginDrag(PointerEvent evt);
    void OnDrag(PointerEvent evt);
    void OnEndDrag(PointerEvent evt);
}

/// <summary>Hands the mouse to the native interface, which only developers' tools have.</summary>
public sealed class NativePointer
{
    private Vector2 _last;
    private IPointerTarget? _over, _pressed, _selected;
    private IDragTarget? _dragged;
    private bool _isDragging;

    internal List<SceneObject> canvases { get; } = [];

    internal void step(InputState input)
    {
        if (canvases.Count == 0)
            return;
        var evt = new PointerEvent(0, input.mousePosition, input.mousePosition - _last);
        _last = input.mousePosition;
        SceneObject? found = find(evt.position);
        var over = targetOf<IPointerTarget>(found);
        if (over != _over)
        {
            _over?.OnPointerExit(evt);
            over?.OnPointerEnter(evt);
            _over = over;
        }
        if (_dragged != null && evt.delta != Vector2.zero)
        {
            if (!_isDragging)
                _dragged.OnBeginDrag(evt);
            _isDragging = true;
            _dragged.OnDrag(evt);
        }
        // The way that led to the press is no drag.
        if (input.mousePressed)
            press(found, over, evt);
        if (input.mouseReleased)
            release(over, evt);
        _selected?.OnUpdateSelected();
    }

    private void press(SceneObject? found, IPointerTarget? over, PointerEvent evt)
    {
        _pressed = over;
        _dragged = targetOf<IDragTarget>(found);
        over?.OnPointerDown(evt);
        if (over == _selected)
            return;
        _selected = over;
        over?.OnSelect();
    }

    private void release(IPointerTarget? over, PointerEvent evt)
    {
        _pressed?.OnPointerUp(evt);
        if (_isDragging)
            _dragged!.OnEndDrag(evt);
        else if (over != null && over == _pressed)
            over.OnPointerClick(evt);
        (_pressed, _dragged, _isDragging) = (null, null, false);
    }

    /// <summary>The foremost object there: later ones lie in front, children before their parents.</summary>
    public SceneObject? find(Vector2 point)
    {
        for (int i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i].isActiveInScene && find(canvases[i], point) is { } found)
                return found;
        return null;
    }

    private static SceneObject? find(SceneObject from, Vector2 point)
    {
        for (int i = from.children.Count - 1; i >= 0; i--)
            if (from.children[i].active && find(from.children[i], point) is { } found)
                return found;
        return from.get<RectTransform>() is { } place && place.area.contains(point) ? from : null;
    }

    private static T? targetOf<T>(SceneObject? from) where T : class
    {
        for (; from != null; from = from.parent)
            if (from.get<T>() is { } target)
                return target;
        return null;
    }
}
