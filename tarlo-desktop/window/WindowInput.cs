using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Input;
using Tarlo.Host;

namespace Tarlo.Desktop;

/// <summary>Tells the machine what the player's keyboard and mouse do.</summary>
internal sealed class WindowInput
{
    private static readonly Dictionary<Keys, KeyCode> keys = new()
    {
        [Keys.Back] = KeyCode.Backspace, [Keys.Tab] = KeyCode.Tab, [Keys.Enter] = KeyCode.Return, [Keys.Escape] = KeyCode.Escape,
        [Keys.Space] = KeyCode.Space, [Keys.OemTilde] = KeyCode.BackQuote, [Keys.Delete] = KeyCode.Delete,
        [Keys.Up] = KeyCode.Up, [Keys.Down] = KeyCode.Down, [Keys.Right] = KeyCode.Right, [Keys.Left] = KeyCode.Left,
        [Keys.Home] = KeyCode.Home, [Keys.End] = KeyCode.End,
        [Keys.RightShift] = KeyCode.RightShift, [Keys.LeftShift] = KeyCode.LeftShift,
        [Keys.RightControl] = KeyCode.RightControl, [Keys.LeftControl] = KeyCode.LeftControl,
        [Keys.RightAlt] = KeyCode.RightAlt, [Keys.LeftAlt] = KeyCode.LeftAlt,
        [Keys.RightWindows] = KeyCode.RightCommand, [Keys.LeftWindows] = KeyCode.LeftCommand,
    };

    private readonly InputState _input;
    private readonly SystemWindow _window;
    private int _wheel;

    static WindowInput()
    {
        for (int i = 0; i < 26; i++)
            keys.Add(Keys.A + i, KeyCode.A + i);
        for (int i = 0; i < 10; i++)
        {
            keys.Add(Keys.D0 + i, KeyCode.Digit0 + i);
            keys.Add(Keys.NumPad0 + i, KeyCode.Keypad0 + i);
        }
    }

    public WindowInput(Microsoft.Xna.Framework.GameWindow window, InputState input, SystemWindow area)
    {
        _input = input;
        _window = area;
        // A light tap on a touchpad is shorter than a frame: looking at the button once a frame would miss it.
        area.leftButton = onButton;
        window.KeyDown += (_, e) =>
        {
            if (keys.TryGetValue(e.Key, out KeyCode key))
                _input.pressKey(key);
        };
        window.KeyUp += (_, e) =>
        {
            if (keys.TryGetValue(e.Key, out KeyCode key))
                _input.releaseKey(key);
        };
        // Key codes give neither Chinese nor a keyboard layout; this event gives what the input method commits.
        window.TextInput += (_, e) =>
        {
            if (!char.IsControl(e.Character))
                _input.type(e.Character);
        };
    }

    /// <summary>Once a frame: what doesn't get lost between two.</summary>
    public void read(bool hasFocus)
    {
        (int x, int y) = SystemWindow.pointer;
        move(x, y);
        int wheel = Mouse.GetState().ScrollWheelValue;
        if (hasFocus && wheel != _wheel)
            _input.turnWheel((wheel - _wheel) / 120f);
        _wheel = wheel;
    }

    /// <summary>The left button went down or up. A press on the bars around the stage is none.</summary>
    private void onButton(bool isDown, int x, int y)
    {
        move(x, y);
        if (!isDown)
            _input.releaseButton();
        else if (_window.area.Contains(x, y))
            _input.pressButton();
    }

    private void move(int x, int y)
    {
        Rectangle area = _window.area;
        _input.movePointer(new Tarlo.Host.Vector2(x - area.X, area.Bottom - y));
    }
}
