/*
 * Passes the start, the moves and the end of a drag on to two optional callbacks each, first one
 * that takes plain positions, then one that takes the whole event.
 */
using Tarlo.Host;

namespace TarloEngine;

/// <summary>Turns drags on an object into plain callbacks.</summary>
public sealed class DragBehaviour : SceneComponent, IDragTarget
{
    /// <summary>Gets the way since the last call and the place.</summary>
    public Action<Vector2, Vector2>? onDrag;
    public Action<PointerEvent>? onTouchDrag;
    public Action<Vector2>? onDragStart;
    public Action<PointerEvent>? onTouchDragStart;
    public Action<Vector2>? onDragEnd;
    public Action<PointerEvent>? onTouchDragEnd;

    /// <summary>
    /// Only the enabled flag goes over: callbacks stay with the model, so a copy needs listeners of
    /// its own.
    /// </summary>
    protected override SceneComponent copy() => new DragBehaviour { enabled = enabled };

    public void OnBeginDrag(PointerEvent evt)
    {
        onDragStart?.Invoke(evt.position);
        onTouchDragStart?.Invoke(evt);
    }

    public void OnDrag(PointerEvent evt)
    {
        onDrag?.Invoke(evt.delta, evt.position);
        onTouchDrag?.Invoke(evt);
    }

    public void OnEndDrag(PointerEvent evt)
    {
        onDragEnd?.Invoke(evt.position);
        onTouchDragEnd?.Invoke(evt);
    }
}
