namespace Tarlo.Host;

/// <summary>
/// Keys, mouse and touches of this frame. The window's loop or a test feeds it between two frames; the mouse is
/// the one finger of a desktop.
/// </summary>
public sealed class InputState
{
    private readonly HashSet<KeyCode> _held = [], _pressed = [], _released = [];
    private readonly List<TypedKey> _typed = [];
    private readonly List<TouchRecord> _touches = [], _arrived = [];
    private readonly System.Text.StringBuilder _text = new();

    private Vector2 _position;
    private bool _moved, _down;
    private float _wheel, _nextWheel;

    // ---- what the game reads ----

    public Vector2 mousePosition { get; private set; }
    /// <summary>The button went down in this frame.</summary>
    public bool mousePressed { get; private set; }
    public bool mouseReleased { get; private set; }
    public bool mouseHeld { get; private set; }
    /// <summary>Turns of the wheel; up is positive.</summary>
    public float wheel => _wheel;

    /// <summary>The fingers of this frame; the mouse is one while its button is down.</summary>
    public IReadOnlyList<TouchRecord> touches => _touches;

    /// <summary>Characters typed in this frame, those of the input method included.</summary>
    public string text { get; private set; } = "";

    /// <summary>Keys pressed in this frame, with the repeats of a held one, for text fields.</summary>
    public IReadOnlyList<TypedKey> typedKeys => _typed;

    public bool isPressed(KeyCode key) => _pressed.Contains(key);
    public bool isReleased(KeyCode key) => _released.Contains(key);
    public bool isHeld(KeyCode key) => _held.Contains(key);

    // ---- what the window or a test tells ----

    public void pressKey(KeyCode key)
    {
        // A shortcut may be over before the frame: what was held with it counts.
        _typed.Add(new TypedKey(key, isAnyHeld(KeyCode.LeftControl, KeyCode.RightControl) || isAnyHeld(KeyCode.LeftCommand, KeyCode.RightCommand), isAnyHeld(KeyCode.LeftShift, KeyCode.RightShift)));
        if (_held.Add(key))
            _pressed.Add(key);
    }

    private bool isAnyHeld(KeyCode left, KeyCode right) => _held.Contains(left) || _held.Contains(right);

    public void releaseKey(KeyCode key)
    {
        if (_held.Remove(key))
            _released.Add(key);
    }

    public void type(char character) => _text.Append(character);

    public void movePointer(Vector2 position)
    {
        _moved |= position != _position;
        _position = position;
    }

    public void pressButton()
    {
        if (!_down)
            arrive(TouchPhase.Began);
    }

    public void releaseButton()
    {
        if (_down)
            arrive(TouchPhase.Ended);
    }

    public void turnWheel(float turns) => _nextWheel += turns;

    /// <summary>The window lost its focus: nothing stays held.</summary>
    public void releaseAll()
    {
        foreach (var key in _held.ToArray())
            releaseKey(key);
        if (_down)
            arrive(TouchPhase.Canceled);
    }

    /// <summary>Where the pointer was then: it may move on before the frame.</summary>
    private void arrive(TouchPhase phase)
    {
        _down = phase == TouchPhase.Began;
        _moved = false;
        _arrived.Add(new TouchRecord(0, phase, _position));
    }

    internal void beginFrame()
    {
        (mousePosition, mousePressed, mouseReleased, mouseHeld) = (_position, false, false, _down);
        (_wheel, _nextWheel) = (_nextWheel, 0);
        if (_text.Length > 0 || text.Length > 0)
        {
            text = _text.ToString();
            _text.Clear();
        }

        // A button pressed and released between two frames is a touch that began and ended.
        _touches.Clear();
        _touches.AddRange(_arrived);
        _arrived.Clear();
        foreach (TouchRecord touch in _touches)
            if (touch.phase == TouchPhase.Began)
                mousePressed = true;
            else
                mouseReleased = true;
        if (_touches.Count > 0 || !_down)
            return;
        _touches.Add(new TouchRecord(0, _moved ? TouchPhase.Moved : TouchPhase.Resting, _position));
        _moved = false;
    }

    internal void endFrame()
    {
        _pressed.Clear();
        _released.Clear();
        _typed.Clear();
    }
}

/// <summary>A key as text fields want it.</summary>
/// <param name="control">With Control, or with Command on a Mac.</param>
public readonly record struct TypedKey(KeyCode key, bool control, bool shift);
