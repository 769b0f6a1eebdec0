namespace Tarlo.Host;

/// <summary>Hands fingers and mouse to the native interface, which lies in front of everything else.</summary>
public sealed class NativePointer
{
    /// <summary>How far a finger moves, in design units, before it drags.</summary>
    public const float dragStart = 12;

    private readonly List<Finger> _fingers = [];

    /// <summary>What one finger touches.</summary>
    private sealed class Finger(int id)
    {
        public readonly int id = id;
        public Vector2 position, start;
        /// <summary>The foremost object under it, and the first above that with a handler.</summary>
        public SceneObject? hit, over;
        public SceneObject? pressed, dragged;
        public bool isDragging;
        /// <summary>Its last press began on the native interface.</summary>
        public bool isCaught;
    }

    internal List<SceneObject> canvases { get; } = [];

    /// <summary>What was pressed last; keys are for it.</summary>
    public SceneObject? selected { get; private set; }

    /// <summary>The finger lies over the native interface: the game beneath gets nothing of it.</summary>
    public bool isOver(int id) => _fingers.Find(finger => finger.id == id) is { hit: not null };

    /// <summary>The finger's last press began there.</summary>
    internal bool isCaught(int id) => _fingers.Find(finger => finger.id == id) is { isCaught: true };

    /// <summary>Where a finger is; the mouse's place for one that isn't known.</summary>
    public Vector2 positionOf(int id) => _fingers.Find(finger => finger.id == id)?.position ?? toUnits(Machine.current.input.mousePosition);

    /// <summary>From the window's pixels to design units.</summary>
    public static Vector2 toUnits(Vector2 pixels)
    {
        Vector2 window = Machine.current.window.size;
        return new Vector2(pixels.x * CanvasScaler.width / window.x, pixels.y * CanvasScaler.height / window.y);
    }

    internal void step(InputState input)
    {
        if (canvases.Count == 0)
        {
            _fingers.Clear();
            return;
        }
        for (int i = 0; i < input.touches.Count; i++)
        {
            TouchRecord touch = input.touches[i];
            Finger finger = fingerOf(touch.index);
            PointerEvent evt = move(finger, toUnits(touch.position));
            if (touch.phase == TouchPhase.Began)
                press(finger, evt);
            // A finger that stands still says so: what it let go of then isn't flung.
            else if (touch.phase == TouchPhase.Resting && finger.isDragging)
                tell<IDragTarget>(finger.dragged, evt, static (target, evt) => target.OnDrag(evt));
            else if (touch.phase is TouchPhase.Ended or TouchPhase.Canceled)
                release(finger, evt, touch.phase == TouchPhase.Ended);
        }
        // Without a touch it is the mouse that moves over things.
        if (input.touches.Count == 0)
            move(fingerOf(0), toUnits(input.mousePosition));
        if (selected != null)
            tell<IPointerTarget>(selected, default, static (target, _) => target.OnUpdateSelected());
    }

    private Finger fingerOf(int id)
    {
        foreach (Finger known in _fingers)
            if (known.id == id)
                return known;
        var finger = new Finger(id);
        _fingers.Add(finger);
        return finger;
    }

    private PointerEvent move(Finger finger, Vector2 position)
    {
        var evt = new PointerEvent(finger.id, position, position - finger.position);
        finger.position = position;
        finger.hit = find(position);
        SceneObject? over = targetOf<IPointerTarget>(finger.hit);
        if (over != finger.over)
        {
            tell<IPointerTarget>(finger.over, evt, static (target, evt) => target.OnPointerExit(evt));
            tell<IPointerTarget>(over, evt, static (target, evt) => target.OnPointerEnter(evt));
            finger.over = over;
        }
        if (finger.dragged == null || evt.delta == Vector2.zero)
            return evt;
        if (!finger.isDragging && (position - finger.start).length > dragStart)
        {
            finger.isDragging = true;
            tell<IDragTarget>(finger.dragged, evt, static (target, evt) => target.OnBeginDrag(evt));
        }
        if (finger.isDragging)
            tell<IDragTarget>(finger.dragged, evt, static (target, evt) => target.OnDrag(evt));
        return evt;
    }

    private void press(Finger finger, PointerEvent evt)
    {
        finger.start = finger.position;
        finger.isCaught = finger.hit != null;
        finger.isDragging = false;
        finger.pressed = finger.over;
        finger.dragged = targetOf<IDragTarget>(finger.hit);
        tell<IPointerTarget>(finger.over, evt, static (target, evt) => target.OnPointerDown(evt));
        if (finger.over == selected)
            return;
        SceneObject? before = selected;
        selected = finger.over;
        tell<IPointerTarget>(before, evt, static (target, _) => target.OnDeselect());
        tell<IPointerTarget>(selected, evt, static (target, _) => target.OnSelect());
    }

    private static void release(Finger finger, PointerEvent evt, bool isLifted)
    {
        var (pressed, dragged, wasDragging) = (finger.pressed, finger.dragged, finger.isDragging);
        (finger.pressed, finger.dragged, finger.isDragging) = (null, null, false);
        tell<IPointerTarget>(pressed, evt, static (target, evt) => target.OnPointerUp(evt));
        if (wasDragging)
            tell<IDragTarget>(dragged, evt, static (target, evt) => target.OnEndDrag(evt));
        else if (isLifted && finger.over == pressed)
            tell<IPointerTarget>(pressed, evt, static (target, evt) => target.OnPointerClick(evt));
    }

    /// <summary>Tells each handler of an object; a mistake in one doesn't keep it from the others.</summary>
    private static void tell<T>(SceneObject? to, PointerEvent evt, Action<T, PointerEvent> notice) where T : class
    {
        for (int i = 0; to is { destroyed: false } && i < to.components.Count; i++)
            if (to.components[i] is T target)
                Guard.run(notice, target, evt);
    }

    /// <summary>The foremost object there that can be touched: later ones lie in front, children before their parents.</summary>
    public SceneObject? find(Vector2 point)
    {
        for (int i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i].isActiveInScene && find(canvases[i], point) is { } found)
                return found;
        return null;
    }

    private static SceneObject? find(SceneObject from, Vector2 point)
    {
        bool isTarget = false;
        for (int i = 0; i < from.components.Count; i++)
        {
            SceneComponent component = from.components[i];
            if (!component.enabled)
                continue;
            if (component is IPointerFilter filter && !filter.accepts(point))
                return null;
            isTarget |= component is IPointerSurface { isTarget: true };
        }
        for (int i = from.children.Count - 1; i >= 0; i--)
            if (from.children[i].active && find(from.children[i], point) is { } found)
                return found;
        return isTarget && from.get<RectTransform>()?.contains(point) == true ? from : null;
    }

    private static SceneObject? targetOf<T>(SceneObject? from) where T : class
    {
        while (from != null && from.get<T>() == null)
            from = from.parent;
        return from;
    }
}
