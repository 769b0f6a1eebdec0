using Tarlo.Host;

namespace TarloEngine;

/// <summary>Event types of the game's keyboard register.</summary>
public static class KeyEventType
{
    public const int KeyDown = 1;
    public const int KeyUp = 2;
}

/// <summary>Watches the keys that the game knows. While touch input is off or the keys are locked, presses are held back, releases never.</summary>
public static class SKeyboardControl
{
    private static readonly KeyCode[] _keys =
    [
        .. Enumerable.Range((int)KeyCode.A, 26).Select(key => (KeyCode)key),
        .. Enumerable.Range((int)KeyCode.Digit0, 10).Select(key => (KeyCode)key),
        .. Enumerable.Range((int)KeyCode.Keypad0, 10).Select(key => (KeyCode)key),
        KeyCode.Escape, KeyCode.BackQuote, KeyCode.Return, KeyCode.KeypadEnter, KeyCode.Up, KeyCode.Down,
        KeyCode.LeftControl, KeyCode.LeftCommand, KeyCode.LeftShift, KeyCode.LeftAlt,
        KeyCode.RightControl, KeyCode.RightCommand, KeyCode.RightShift, KeyCode.RightAlt,
    ];

    private static readonly HashSet<KeyCode> _downSet = [];
    private static int _ctrlCount, _shiftCount, _altCount, _commondCount;
    private static int _keyDisableV;

    /// <summary>Off, no key is watched at all.</summary>
    public static bool isOpen = true;

    /// <summary>Gets each key's change: its code, and whether it went down.</summary>
    public static event Action<KeyCode, bool>? keyFunc;

    public static bool isCtrlDown => _ctrlCount != 0;
    public static bool isShiftDown => _shiftCount != 0;
    public static bool isAltDown => _altCount != 0;
    public static bool isCommoandDown => _commondCount != 0;

    public static void init()
    {
        _downSet.Clear();
        _ctrlCount = _shiftCount = _altCount = _commondCount = _keyDisableV = 0;
        isOpen = true;
        keyFunc = null;
        TimeDriver.instance.setUpdate(onUpdate);
    }

    public static bool isKeyDown(KeyCode code) => _downSet.Contains(code);

    /// <summary>Holds key presses back until each lock is taken off again.</summary>
    public static void addKeyDisable() => _keyDisableV++;

    public static void subKeyDisable() => _keyDisableV--;

    private static void onUpdate()
    {
        if (!isOpen)
            return;
        InputState input = Machine.current.input;
        for (int i = _keys.Length - 1; i >= 0; i--)
        {
            KeyCode key = _keys[i];
            if (input.isPressed(key) && _downSet.Add(key))
                onKey(key, true);
            if (input.isReleased(key) && _downSet.Remove(key))
                onKey(key, false);
        }
    }

    private static void onKey(KeyCode code, bool isDown)
    {
        int step = isDown ? 1 : -1;
        switch (code)
        {
            case KeyCode.LeftControl or KeyCode.RightControl: _ctrlCount += step; break;
            case KeyCode.LeftShift or KeyCode.RightShift: _shiftCount += step; break;
            case KeyCode.LeftAlt or KeyCode.RightAlt: _altCount += step; break;
            case KeyCode.LeftCommand or KeyCode.RightCommand: _commondCount += step; break;
        }
        if (isDown && code != KeyCode.Escape && (!STouchControl.inputEnbaled || _keyDisableV != 0))
            return;
        if (keyFunc == null)
            Ctrl.warnLog("SKeyBoardControl未赋值keyFunc");
        else
            keyFunc(code, isDown);
    }
}
