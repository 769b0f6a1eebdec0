using System.Numerics;
using Tarlo.Host;
using Tarlo.Native;
using Vector2 = System.Numerics.Vector2;

namespace Tarlo.Toolkit;

/// <summary>The one place that everything visible stands on: its clock, its fingers, its picture.</summary>
public static class Stage
{
    public const float width = CanvasScaler.width, height = CanvasScaler.height;

    private static readonly List<(UIObject target, float from, float to, float time)> _presses = [];
    private static readonly DrawList _drawList = new();
    private static Touches _touches = new();
    private static TextInput? _focus;

    /// <summary>The length of this frame.</summary>
    internal static float frameTime { get; private set; } = 16;

    internal static readonly List<Transition> running = [];

    /// <summary>750 × 1334 design units, whatever the window.</summary>
    public static Component root { get; private set; } = createRoot();

    /// <summary>The text field that gets what the player types.</summary>
    public static TextInput? focus
    {
        get => _focus;
        set
        {
            if (value == _focus)
                return;
            TextInput? before = _focus;
            _focus = value;
            before?.focusChanged();
            value?.focusChanged();
        }
    }

    // ---- sound ----

    /// <summary>From 0 to 1, for the sounds of buttons and transitions.</summary>
    public static float soundVolume = 1;

    /// <summary>Addresses of the sounds of all taps on what names none of its own: a press, the choice of one of several, a step back, and a refusal.</summary>
    public static string pressSound = "", tabSound = "", backSound = "", refuseSound = "";

    private static string _tapSound = "";

    /// <summary>A tap sounds once, however many objects it reaches. What it leads to may choose another sound.</summary>
    public static void answerTap(string url) => _tapSound = url;

    internal static void soundTap(string url)
    {
        if (_tapSound == "")
            _tapSound = url;
    }

    internal static void playSound(string url, float volume) =>
        UIPackage.getItemByUrl(url)?.whenLoaded(sound => Machine.current.sound.play((SoundClip)sound, false, volume * soundVolume));

    // ---- frames ----

    /// <summary>One frame: transitions first, then scrolling, then the components' own updates and the lists' layout.</summary>
    public static void step(float milliseconds)
    {
        frameTime = milliseconds;
        using (Snapshot<Transition> transitions = Snapshot<Transition>.of(running))
            foreach (Transition transition in transitions.items)
                if (transition.isPlaying)
                    transition.step(milliseconds);
        stepPresses(milliseconds);
        if (_tapSound != "")
        {
            playSound(_tapSound, 1);
            _tapSound = "";
        }
        root.update();
        UnseenPictures.step(milliseconds);
    }

    /// <summary>What the frame shows, in the order of drawing.</summary>
    public static DrawList draw()
    {
        _drawList.clear(width, height);
        root.draw(_drawList, new DrawState(Matrix3x2.Identity, 1, false));
        List<SceneObject> canvases = Machine.current.pointer.canvases;
        for (int i = 0; i < canvases.Count; i++)
            NativeCanvas.draw(_drawList, canvases[i]);
        return _drawList;
    }

    /// <summary>Shrinks a pressed object, and lets it spring back.</summary>
    internal static void press(UIObject target, float scale)
    {
        _presses.RemoveAll(p => p.target == target);
        if (target.pressScale != scale)
            _presses.Add((target, target.pressScale, scale, 0));
    }

    private static void stepPresses(float milliseconds)
    {
        for (int i = _presses.Count - 1; i >= 0; i--)
        {
            var (target, from, to, time) = _presses[i];
            time += milliseconds;
            float duration = to < 1 ? 80 : 160;
            target.pressScale = time >= duration ? to : from + (to - from) * (to < 1 ? time / duration : Ease.easeOutBack(time, 0, 1, duration));
            if (time >= duration)
                _presses.RemoveAt(i);
            else
                _presses[i] = (target, from, to, time);
        }
    }

    // ---- touch ----

    public static void touchBegin(int id, float x, float y) => _touches.begin(id, new Vector2(x, y));

    public static void touchMove(int id, float x, float y) => _touches.move(id, new Vector2(x, y), frameTime);

    public static void touchEnd(int id, float x, float y) => _touches.end(id, new Vector2(x, y));

    /// <summary>The window lost the focus: every touch ends, none clicks.</summary>
    public static void endTouches() => _touches.endAll();

    /// <summary>Turns the wheel over a point; steps up are positive.</summary>
    public static void wheel(float x, float y, float steps)
    {
        if (_touches.isLocked)
            return;
        for (UIObject? o = root.hit(new Vector2(x, y)); o != null; o = o.parent)
            if (o is Component { scrollPane: { } pane })
            {
                pane.wheel(steps);
                return;
            }
    }

    /// <summary>Takes no touches until each owner has let go.</summary>
    public static void lockTouch(object owner) => _touches.addLock(owner);

    public static void unlockTouch(object owner) => _touches.removeLock(owner);

    public static bool isTouchable => !_touches.isLocked;

    internal static FirstSight firstSight { get; private set; } = new();

    /// <summary>Something has opened in front of everything: for a moment the player's taps do nothing, and a finger that is down clicks nothing.</summary>
    public static void tellOpened()
    {
        _touches.loseClicks();
        firstSight.begin(true);
    }

    /// <summary>What lay in front has gone: the second tap of a double one doesn't reach what lies there now.</summary>
    public static void tellUncovered() => firstSight.begin(false);

    /// <summary>Told of every click before the object under it.</summary>
    public static event Action<UIObject>? clicked;

    internal static void tellClicked(UIObject hit) => clicked?.Invoke(hit);

    /// <summary>The object at a path of names from the root, as in "BoardMessageBox", "confirmBtn"; steps may be left out.</summary>
    public static UIObject? find(params string[] names) => find(root, names, 0);

    private static UIObject? find(Component from, string[] names, int step)
    {
        for (int i = 0; i < from.numChildren; i++)
        {
            UIObject child = from.getChildAt(i)!;
            if (child.name != names[step])
                continue;
            if (step == names.Length - 1)
                return child;
            if (child is Component next && find(next, names, step + 1) is { } found)
                return found;
        }
        for (int i = 0; i < from.numChildren; i++)
            if (from.getChildAt(i) is Component next && find(next, names, step) is { } found)
                return found;
        return null;
    }

    /// <summary>The foremost object that a finger at this place would touch.</summary>
    public static UIObject? objectAt(float x, float y) => root.hit(new Vector2(x, y));

    // ---- life ----

    /// <summary>Drops everything, as at the program's end or before a test; nothing is disposed.</summary>
    public static void reset()
    {
        running.Clear();
        _presses.Clear();
        _touches = new Touches();
        firstSight = new FirstSight();
        soundVolume = 1;
        pressSound = tabSound = backSound = refuseSound = _tapSound = "";
        focus = null;
        root = createRoot();
    }

    private static Component createRoot()
    {
        var root = new Component { name = "root", opaque = false };
        root.setSize(width, height);
        return root;
    }
}
