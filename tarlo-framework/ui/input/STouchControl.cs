using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloEngine;

/// <summary>Watches mouse and fingers for the game's own use. Switched off, presses are held back, releases never.</summary>
public static class STouchControl
{
    private static readonly object _lock = new();

    private static bool _inputEnbaled = true;
    private static Vector2 _mousePosition;
    private static bool _isMouseDown;
    private static Action<bool>? _mouseFunc;
    private static Action<float>? _mouseWheelFunc;
    private static Action<TouchRecord, bool>? _touchFunc;

    /// <summary>The first finger or the mouse went down (true) or up.</summary>
    public static event Action<bool>? touchOneFunc;

    public static bool inputEnbaled => _inputEnbaled;

    /// <summary>The last place of the mouse or first finger, in pixels from the bottom left.</summary>
    public static Vector2 mousePosition => _mousePosition;

    /// <summary>The first finger is down; only on touch screens.</summary>
    public static bool isMouseDown => _isMouseDown;

    public static void init()
    {
        setInputEnbaled(true);
        _isMouseDown = false;
        _mouseFunc = null;
        _mouseWheelFunc = null;
        _touchFunc = null;
        touchOneFunc = null;
        TimeDriver.instance.setUpdate(onUpdate);
    }

    public static void setTouchFunc(Action<TouchRecord, bool>? func) => _touchFunc = func;
    public static void setMouseFunc(Action<bool>? func) => _mouseFunc = func;
    public static void setMouseWheelFunc(Action<float>? func) => _mouseWheelFunc = func;

    /// <summary>Switches touches on or off, those of the screens included.</summary>
    public static void setInputEnbaled(bool value)
    {
        if (_inputEnbaled == value)
            return;
        _inputEnbaled = value;
        if (value)
            Stage.unlockTouch(_lock);
        else
            Stage.lockTouch(_lock);
    }

    /// <summary>The mouse, or any finger, lies over the native interface, which takes its touches.</summary>
    public static bool isTouchOnUI() =>
        SystemControl.isPhone ? Machine.current.input.touches.Any(touch => isTouchOnUI(touch.index)) : isTouchOnUI(0);

    public static bool isTouchOnUI(int index) => Machine.current.pointer.isOver(index);

    private static void onUpdate()
    {
        InputState input = Machine.current.input;
        if (SystemControl.isPC)
            readMouse(input);
        else if (SystemControl.isPhone)
            foreach (TouchRecord touch in input.touches)
                readTouch(touch);
    }

    private static void readMouse(InputState input)
    {
        _mousePosition = input.mousePosition;
        if (input.mousePressed && _inputEnbaled)
        {
            _mouseFunc?.Invoke(true);
            touchOneFunc?.Invoke(true);
        }
        if (input.mouseReleased)
        {
            _mouseFunc?.Invoke(false);
            touchOneFunc?.Invoke(false);
        }
        if (input.wheel != 0 && _inputEnbaled)
            _mouseWheelFunc?.Invoke(input.wheel);
    }

    private static void readTouch(TouchRecord touch)
    {
        bool isFirst = touch.index == 0;
        if (isFirst)
            _mousePosition = touch.position;
        if (touch.phase == TouchPhase.Began && _inputEnbaled)
            report(touch, isFirst, true);
        else if (touch.phase is TouchPhase.Ended or TouchPhase.Canceled)
            report(touch, isFirst, false);
    }

    private static void report(TouchRecord touch, bool isFirst, bool isDown)
    {
        if (isFirst)
        {
            _isMouseDown = isDown;
            touchOneFunc?.Invoke(isDown);
        }
        _touchFunc?.Invoke(touch, isDown);
    }
}
