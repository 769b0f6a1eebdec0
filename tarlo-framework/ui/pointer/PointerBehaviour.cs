/*
 * Passes pointer, selection and grid events on to optional callbacks, so that a listener sets only
 * the fields it needs. Most pointer events go through one helper that serves a plain callback and
 * one with the event; a click has a third that takes the position. Grid presses and clicks arrive
 * through methods of their own, with an index instead of an event.
 */
using Tarlo.Host;

namespace TarloEngine;

/// <summary>Turns pointer events on an object into plain callbacks.</summary>
public sealed class PointerBehaviour : SceneComponent, IPointerTarget
{
    public Action? onClick;
    public Action<Vector2>? onClickPos;
    public Action<PointerEvent>? onTouchClick;
    public Action? onDown;
    public Action<PointerEvent>? onTouchDown;
    public Action? onUp;
    public Action<PointerEvent>? onTouchUp;
    public Action? onEnter;
    public Action<PointerEvent>? onTouchEnter;
    public Action? onExit;
    public Action<PointerEvent>? onTouchExit;
    public Action? onSelect;
    public Action? onUpdateSelect;
    public Action<int>? onGridDown;
    public Action<int>? onGridClick;
    public bool isViewGrid;

    /// <summary>
    /// The order is fixed: plain, position, event. An exception in one callback keeps the later
    /// ones from running.
    /// </summary>
    public void OnPointerClick(PointerEvent evt)
    {
        onClick?.Invoke();
        onClickPos?.Invoke(evt.position);
        onTouchClick?.Invoke(evt);
    }

    public void OnPointerDown(PointerEvent evt) => run(onDown, onTouchDown, evt);
    public void OnPointerUp(PointerEvent evt) => run(onUp, onTouchUp, evt);
    public void OnPointerEnter(PointerEvent evt) => run(onEnter, onTouchEnter, evt);
    public void OnPointerExit(PointerEvent evt) => run(onExit, onTouchExit, evt);
    public void OnSelect() => onSelect?.Invoke();
    public void OnUpdateSelected() => onUpdateSelect?.Invoke();

    /// <summary>Who listens to the model doesn't listen to its copy.</summary>
    protected override SceneComponent copy() => new PointerBehaviour { enabled = enabled };

    /// <summary>A grid's cell was pressed.</summary>
    public void OnTouchGridDown(int index) => onGridDown?.Invoke(index);

    public void OnTouchGridClick(int index) => onGridClick?.Invoke(index);

    /// <summary>
    /// Either callback may be null and is then skipped; the plain one runs first.
    /// </summary>
    private static void run(Action? plain, Action<PointerEvent>? touch, PointerEvent evt)
    {
        plain?.Invoke();
        touch?.Invoke(evt);
    }
}
