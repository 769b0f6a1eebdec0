/*
 * Follows each finger from press to release and turns it into touch events, scrolling, button
 * presses and clicks. begin finds the object under the finger and records it with its click target
 * and button; move and end look that record up by the finger's id and do nothing without one.
 * Events climb from the object hit through its parents until a handler stops them, and captors are
 * told as well when the finger is elsewhere. A click can follow only after the end handlers have
 * run.
 */
using System.Numerics;

namespace Tarlo.Toolkit;

/// <summary>Turns the fingers on the root into events of the objects under them.</summary>
internal sealed class Touches
{
    /// <summary>How far a finger moves before it scrolls.</summary>
    private const float scrollStart = 12;

    private readonly List<Touch> _touches = [];
    /// <summary>
    /// A set, so an owner that locks twice is freed by one removeLock. While it holds anything no
    /// touch begins and no click comes, but fingers already down still move and end.
    /// </summary>
    private readonly HashSet<object> _locks = [];

    private sealed class Touch
    {
        public int id;
        public Vector2 start, last;
        public UIObject? clickTarget;
        public bool isClickLost, isCancelled;
        public readonly List<UIObject> captors = [];
        /// <summary>The objects whose begin handlers ran: they get an end even if their view closes meanwhile.</summary>
        public readonly List<UIObject> begun = [];
        /// <summary>
        /// Null until a pane takes the finger; that pane then keeps it to the end.
        /// </summary>
        public ScrollPane? scrolled;
        public Button? button;
        public UIObject? hit;
    }

    public void addLock(object owner) => _locks.Add(owner);

    public void removeLock(object owner) => _locks.Remove(owner);

    public bool isLocked => _locks.Count > 0;

    public void begin(int id, Vector2 point)
    {
        // Its end was lost on the way: it comes now, without a click.
        if (_touches.Find(t => t.id == id) is { } lost)
            cancel(lost);
        // A finger put down under a lock gets no record, so its moves and end are ignored even if
        // the lock goes meanwhile.
        if (isLocked)
            return;
        var touch = new Touch { id = id, start = point, last = point };
        _touches.Add(touch);
        touch.hit = Stage.root.hit(point);
        // Null for anything but a text input, so a touch elsewhere takes the focus away.
        Stage.focus = touch.hit as TextInput;
        if (touch.hit == null)
            return;
        // A finger catches what still flies on, and presses nothing there.
        foreach (UIObject target in ancestors(touch.hit))
            if (target is Component { scrollPane: { } pane } && pane.catchFling())
                touch.isClickLost = true;
        touch.clickTarget = clickTargetOf(touch.hit);
        touch.button = ancestors(touch.hit).OfType<Button>().FirstOrDefault();
        EventContext context = contextOf(touch, point);
        if (touch.button != null && !isInert(touch.button))
            touch.button.pressed(context);
        (touch.hit as TextInput)?.pressed(context);
        // Copied first, because handlers may change the parents during the climb.
        foreach (UIObject target in ancestors(touch.hit).ToArray())
        {
            if (target.isDisposed || isInert(target))
                continue;
            // Noted before the handler runs, so it counts as begun even if that handler disposes
            // it or makes it inert.
            touch.begun.Add(target);
            target.onTouchBegin.run(target, context);
            if (context.takeCapturer() is { } captor && !touch.captors.Contains(captor))
                touch.captors.Add(captor);
            // Checked after the captor is taken, so one handler can both capture and stop.
            if (context.isStopped)
                break;
        }
    }

    public void move(int id, Vector2 point, float milliseconds)
    {
        if (_touches.Find(t => t.id == id) is not { } touch || point == touch.last)
            return;
        // Measured from the start, not from the last point: from (0, 0) a finger at (12, 0)
        // doesn't scroll yet, one at (9, 8), about 12.04 away, does.
        if (touch.scrolled == null && touch.hit != null && Vector2.Distance(point, touch.start) > scrollStart)
            startScrolling(touch, point);
        touch.scrolled?.drag(point - touch.last, milliseconds);
        touch.last = point;
        EventContext context = contextOf(touch, point);
        run(touch, point, context, o => o.onTouchMove, false);
    }

    private void startScrolling(Touch touch, Vector2 point)
    {
        Vector2 way = point - touch.start;
        // A way of (5, -12) is vertical; a tie such as (10, 10) counts as horizontal.
        bool isVertical = Math.Abs(way.Y) > Math.Abs(way.X);
        foreach (UIObject target in ancestors(touch.hit!))
        {
            // A slider keeps its finger.
            if (target is Slider)
                return;
            if (target is Component { scrollPane: { } pane } && pane.canScroll(isVertical))
            {
                touch.scrolled = pane;
                touch.isClickLost = true;
                // Also clears the button, so end doesn't release it a second time.
                release(touch);
                pane.dragStart();
                return;
            }
        }
    }

    public void end(int id, Vector2 point)
    {
        if (_touches.Find(t => t.id == id) is not { } touch)
            return;
        // Removed before any handler runs, so a handler that calls endAll can't end this touch
        // twice.
        _touches.Remove(touch);
        touch.scrolled?.dragEnd();
        // Kept here because release clears the field and endOn still needs the button.
        Button? button = touch.button;
        release(touch);
        UIObject? hit = endOn(touch, button, point);
        // The end handlers may have set a lock or disposed the target by now. Press and release
        // may hit different objects, as long as both lead up to the same nearest click target.
        if (touch.isClickLost || isLocked || touch.clickTarget is not { isDisposed: false } target || hit == null || clickTargetOf(hit) != target)
            return;
        click(target, hit, contextOf(touch, point));
    }

    /// <summary>What the finger leaves. A pressed button has shrunk: its rim still counts, so it is judged by its shape at rest.</summary>
    private UIObject? endOn(Touch touch, Button? button, Vector2 point)
    {
        float shrunk = button?.pressScale ?? 1;
        if (button != null)
            button.pressScale = 1;
        run(touch, point, contextOf(touch, point), o => o.onTouchEnd, true);
        // Tested again after the handlers, which may have changed what lies there.
        UIObject? hit = Stage.root.hit(point);
        if (button != null)
            button.pressScale = shrunk;
        return hit;
    }

    /// <summary>Ends all touches where they are: the window lost the focus.</summary>
    public void endAll()
    {
        // A copy, since cancel takes touches out of the list.
        foreach (Touch touch in _touches.ToArray())
            cancel(touch);
    }

    /// <summary>The fingers that are down still drag and let go, but click nothing.</summary>
    public void loseClicks() => _touches.ForEach(static touch => touch.isClickLost = true);

    private void cancel(Touch touch)
    {
        // Both are set before end: one prevents the click, the other reaches the handlers through
        // contextOf.
        touch.isClickLost = touch.isCancelled = true;
        end(touch.id, touch.last);
    }

    private static void click(UIObject target, UIObject hit, EventContext context)
    {
        Stage.tellClicked(hit);
        if (hit is RichTextField { isDisposed: false } && !isInert(hit))
            hit.tapped(context);
        foreach (UIObject reached in ancestors(target).ToArray())
        {
            if (reached.isDisposed || isInert(reached))
                continue;
            // Rich text is tapped above, and only when hit itself.
            if (reached is not RichTextField)
                reached.tapped(context);
            reached.onClick.run(reached, context);
            // The parent is read after onClick, so it is the one the handler left. Stopping the
            // item's own context doesn't stop the climb.
            if (reached.parent is ListView list && !isInert(list))
                list.onClickItem.run(list, new EventContext { initiator = context.initiator, data = reached, x = context.x, y = context.y });
            if (context.isStopped)
                return;
        }
    }

    /// <summary>Hands a move or end to what lies under the finger and to all who captured the touch, to each once.</summary>
    private static void run(Touch touch, Vector2 point, EventContext context, Func<UIObject, EventSlot> slot, bool isEnd)
    {
        var reached = new List<UIObject>();
        if (Stage.root.hit(point) is { } hit)
            foreach (UIObject target in ancestors(hit).ToArray())
            {
                if ((target.isDisposed || isInert(target)) && !(isEnd && touch.begun.Contains(target)))
                    continue;
                reached.Add(target);
                slot(target).run(target, context);
                if (context.isStopped)
                    break;
            }
        // A stopped climb doesn't keep the event from captors. An inert captor misses moves but
        // still gets the end.
        foreach (UIObject captor in touch.captors)
            if (!reached.Contains(captor) && (isEnd || !isInert(captor)))
                slot(captor).run(captor, context);
    }

    private static void release(Touch touch)
    {
        touch.button?.released();
        touch.button = null;
    }

    /// <summary>
    /// The initiator stays the object first hit, wherever the finger is now.
    /// </summary>
    private EventContext contextOf(Touch touch, Vector2 point) => new() { initiator = touch.hit, x = point.X, y = point.Y, touchId = touch.id, isCancelled = touch.isCancelled };

    private static UIObject? clickTargetOf(UIObject hit) => ancestors(hit).FirstOrDefault(o => o.isClickTarget);

    private static bool isInert(UIObject target) => ancestors(target).Any(o => o is Component { inert: true });

    private static IEnumerable<UIObject> ancestors(UIObject from)
    {
        for (UIObject? o = from; o != null; o = o.parent)
            yield return o;
    }
}
