/*
 * Turns a finger's pull or the keys W, A, S and D into a direction. setNode ties the logic to its
 * node, adds the JoystickComponent that forwards pointer events, and calls onEnter to register for
 * updates and keys; onExit takes these back. A touch places the chassis, and once a drag has begun
 * each update measures the pull. Fingers and keys both end in doMove or doCancel, which keep
 * _isMoving and call startFunc, progressFunc and stopFunc.
 */
using Tarlo.Host;
using Tarlo.Native;

namespace TarloEngine.Native;

/// <summary>A stick on the screen: its chassis comes to the finger, its thumb points where the finger pulls. W, A, S and D move it too.</summary>
public sealed class JoystickLogic
{
    /// <summary>
    /// _stopRadiusQ is the square, for comparing with squared distances; setStopRadius keeps the
    /// two together.
    /// </summary>
    private float _stopRadius = 5, _stopRadiusQ;
    private RectTransform _rootTransform = null!, _chassisTransform = null!, _thumbTransform = null!;
    private Image _chassis = null!, _thumb = null!;
    private Vector2 _rootPos, _chassisOriginPos, _chassisPos;
    private Rect _chassisRange;
    private bool _enabled = true, _canKeyboardOperate = true, _showAlpha, _dragStart, _isMoving;
    /// <summary>
    /// The finger that holds the stick; -1 when there is none.
    /// </summary>
    private int _touchID = -1;
    private float _lastValue;
    private int _updateIndex = -1, _keyDownIndex = -1, _keyUpIndex = -1;
    /// <summary>
    /// The direction of the keys, -1, 0 or 1 on each axis.
    /// </summary>
    private int _axisX, _axisY;

    /// <summary>The transparency at rest.</summary>
    public float freeAlpha = 0.3f;
    /// <summary>How far the thumb goes.</summary>
    public float thumbRadius;
    public Action? startFunc, stopFunc;
    /// <summary>Gets each new direction, in radians from the x axis.</summary>
    public Action<float>? progressFunc;

    public bool enabled { get => _enabled; set => _enabled = value; }

    public void setCanKeyboardOperate(bool value) => _canKeyboardOperate = value;

    /// <summary>Takes over a container with the image "chassis", an object "thumb" in it, and perhaps "rect", where the chassis may go.</summary>
    public void setNode(UIContainer node)
    {
        SceneObject root = node.gameObject;
        _rootTransform = node.transform;
        // Read once and used to convert the finger's positions, so the root must stand in its
        // final place before setNode.
        _rootPos = _rootTransform.worldPosition;
        root.add(new JoystickComponent { logic = this });

        _chassis = node.getChild<UIImage>("chassis")!.image;
        _chassisTransform = _chassis.owner.get<RectTransform>()!;
        _thumb = _chassis.owner.find("thumb")!.get<Image>()!;
        _thumbTransform = _thumb.owner.get<RectTransform>()!;

        Rect allowed = rectOf(_rootTransform);
        if (node.getChild("rect") is { } rect)
        {
            allowed = rectOf(rect.transform);
            // Moves the rectangle from its own pivot into the root's coordinates, in which the
            // chassis is placed.
            Vector2 place = rect.transform.localPosition;
            allowed = allowed with { x = allowed.x + place.x, y = allowed.y + place.y };
        }
        Vector2 size = _chassisTransform.size, thumb = _thumbTransform.size;
        // The thumb stops where its edge meets that of the chassis: sizes of 200 and 80 give 100 -
        // 40 = 60.
        thumbRadius = Math.Max(size.x, size.y) / 2 - Math.Max(thumb.x, thumb.y) / 2;
        // The range holds for the middle of the chassis, so half its size comes off each side: 500
        // wide from 0 with a chassis of 200 leaves 100 to 400.
        _chassisRange = new Rect(allowed.x + size.x / 2, allowed.y + size.y / 2, allowed.width - size.x, allowed.height - size.y);
        // A chassis larger than the allowed rectangle has no valid place: 150 - 200 gives -50.
        if (_chassisRange.width < 0 || _chassisRange.height < 0)
            Ctrl.throwError("资源位置出错");
        _chassisOriginPos = _chassisTransform.localPosition;
        setStopRadius(_stopRadius);
        // Not hideAlpha, which would return at once, as _showAlpha is already false, and leave the
        // colours as they were.
        setAlpha(false);
        onEnter();
    }

    /// <summary>An object's rectangle, seen from its own pivot.</summary>
    private static Rect rectOf(RectTransform place)
    {
        Vector2 size = place.size;
        return new Rect(-size.x * place.pivot.x, -size.y * place.pivot.y, size.x, size.y);
    }

    /// <summary>Nearer to the middle than this nothing moves.</summary>
    public void setStopRadius(float value)
    {
        _stopRadius = value;
        _stopRadiusQ = value * value;
    }

    public void setAlpha(bool value) => _chassis.color = _thumb.color = Color.white with { a = value ? 1 : freeAlpha };

    public void showAlpha() => switchAlpha(true);

    public void hideAlpha() => switchAlpha(false);

    private void switchAlpha(bool value)
    {
        if (_showAlpha == value)
            return;
        _showAlpha = value;
        setAlpha(value);
    }

    public void onEnter()
    {
        // Takes back earlier registrations, so that a repeated call doesn't register twice.
        onExit();
        _updateIndex = TimeDriver.instance.setUpdate(onUpdate);
        _keyDownIndex = GameC.keyboard.addListener(KeyEventType.KeyDown, onKeyDown);
        _keyUpIndex = GameC.keyboard.addListener(KeyEventType.KeyUp, onKeyUp);
    }

    public void onExit()
    {
        // The three indexes are set and cleared together, so one stands for all.
        if (_updateIndex == -1)
            return;
        TimeDriver.instance.clearUpdate(_updateIndex);
        GameC.keyboard.removeListener(KeyEventType.KeyDown, _keyDownIndex);
        GameC.keyboard.removeListener(KeyEventType.KeyUp, _keyUpIndex);
        _updateIndex = _keyDownIndex = _keyUpIndex = -1;
    }

    // ---- fingers ----

    public void OnPointerDown(PointerEvent evt)
    {
        // While one finger holds the stick, others are ignored.
        if (!_enabled || _touchID != -1)
            return;
        Ctrl.print("OnPointerDown", _touchID);
        _touchID = evt.pointerId;
        showAlpha();
        _chassisPos = evt.position - _rootPos;
        // Stored after clamping, because onUpdate measures the pull from where the chassis stands:
        // a touch at x 50 with a range from 100 starts with a pull of -50.
        MathUtils.makePosInRect(ref _chassisPos, _chassisRange);
        _chassisTransform.localPosition = _chassisPos;
    }

    public void OnBeginDrag(PointerEvent evt)
    {
        if (!_enabled || evt.pointerId != _touchID)
            return;
        // Only from here does onUpdate follow the finger; a mere tap moves the chassis but gives
        // no direction.
        _dragStart = true;
        Ctrl.print("OnBeginDrag", _touchID);
    }

    public void OnPointerUp(PointerEvent evt)
    {
        // _enabled isn't asked, so a stick switched off during a touch still lets go of its
        // finger.
        if (evt.pointerId != _touchID)
            return;
        _touchID = -1;
        _dragStart = false;
        doCancel();
        hideAlpha();
        _chassisTransform.localPosition = _chassisOriginPos;
    }

    private void onUpdate()
    {
        if (!_dragStart)
            return;
        Vector2 offset = Machine.current.pointer.positionOf(_touchID) - _rootPos - _chassisPos;
        // With a radius of 5 the limit is 25: a pull of (3, 3) gives 18 and rests, (4, 4) gives 32
        // and moves.
        if (offset.x * offset.x + offset.y * offset.y < _stopRadiusQ)
            doCancel();
        else
            doMove(offset.x, offset.y);
    }

    private void doMove(float x, float y)
    {
        float angle = MathF.Atan2(y, x);
        // The start is reported before the first direction, and that direction goes out even if it
        // equals the last one of an earlier move. After that, an unchanged angle is not reported
        // again.
        if (!_isMoving)
        {
            _isMoving = true;
            startFunc?.Invoke();
        }
        else if (angle == _lastValue)
            return;
        _lastValue = angle;
        // The thumb goes out by the full radius however far the finger pulls; only the direction
        // counts.
        _thumbTransform.localPosition = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * thumbRadius;
        progressFunc?.Invoke(angle);
    }

    private void doCancel()
    {
        // Makes stopFunc run once per movement, although onUpdate calls this again and again while
        // the finger rests in the middle.
        if (!_isMoving)
            return;
        _isMoving = false;
        _thumbTransform.localPosition = Vector2.zero;
        stopFunc?.Invoke();
    }

    // ---- keys ----

    private void onKeyDown(KeyCode key) => onKey(key, true);

    private void onKeyUp(KeyCode key) => onKey(key, false);

    private void onKey(KeyCode key, bool isDown)
    {
        if (!_enabled || !_canKeyboardOperate)
            return;
        switch (key)
        {
            case KeyCode.A: turn(ref _axisX, -1, isDown, KeyCode.D); break;
            case KeyCode.D: turn(ref _axisX, 1, isDown, KeyCode.A); break;
            case KeyCode.S: turn(ref _axisY, -1, isDown, KeyCode.W); break;
            case KeyCode.W: turn(ref _axisY, 1, isDown, KeyCode.S); break;
            default: return;
        }
        // The keys take over from the finger, at a release too; onUpdate then waits for a new
        // OnBeginDrag.
        _dragStart = false;
        if (_axisX == 0 && _axisY == 0)
        {
            doCancel();
            hideAlpha();
            return;
        }
        // D and W together give (1, 1), an angle of a quarter of pi.
        doMove(_axisX, _axisY);
        showAlpha();
    }

    /// <summary>The last key pressed wins; after its release the opposite one counts, if it is still held.</summary>
    private static void turn(ref int axis, int direction, bool isDown, KeyCode opposite)
    {
        // With A held, pressing D makes the axis 1. Releasing D then gives -1, as A is still down;
        // releasing A first changes nothing, as the axis isn't A's.
        if (isDown)
            axis = direction;
        else if (axis == direction)
            axis = GameC.keyboard.isKeyDown(opposite) ? -direction : 0;
    }
}

/// <summary>Hands the pointer's events to a joystick.</summary>
public sealed class JoystickComponent : SceneComponent, IPointerTarget, IDragTarget
{
    public JoystickLogic? logic;

    public void OnPointerDown(PointerEvent evt) => logic?.OnPointerDown(evt);
    public void OnPointerUp(PointerEvent evt) => logic?.OnPointerUp(evt);
    public void OnBeginDrag(PointerEvent evt) => logic?.OnBeginDrag(evt);

    /// <summary>
    /// Without this the TimeDriver and the keyboard would go on calling the logic after its object
    /// is destroyed.
    /// </summary>
    protected override void onDestroy() => logic?.onExit();

    /// <summary>
    /// The copy gets no logic, because a JoystickLogic moves the parts of one node; until one is
    /// set, it ignores its events.
    /// </summary>
    protected override SceneComponent copy() => new JoystickComponent { enabled = enabled };
}

/// <summary>The joystick's element with its three parts.</summary>
public sealed class UIElement_joystick : UIElement
{
    /// <summary>
    /// setNode asks for "rect" and "chassis" by these names.
    /// </summary>
    public readonly UIObject rect = new() { name = "rect" };
    public readonly UIImage chassis = new() { name = "chassis" }, thumb = new() { name = "thumb" };

    public override void init(SceneObject obj)
    {
        base.init(obj);
        ElementInfo[] exports = obj.get<UIElementComponent>()!.exports;
        // The order must match that of the exports, as the parts are paired by index: exports[0]
        // is the rect. Fewer than three exports make the loop throw.
        UIObject[] parts = [rect, chassis, thumb];
        for (int i = 0; i < parts.Length; i++)
        {
            parts[i].init(exports[i].obj);
            registChild(parts[i]);
        }
    }
}
