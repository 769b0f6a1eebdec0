/*
 * Connects a machine's window and input with the static Stage. The machine's input enters through
 * takeInput, which converts touches and wheel to the root's units and sends keys and text to the
 * focused field. The method step moves the stage on and tells the window when the focused text
 * input has changed.
 */
using Tarlo.Host;
using Tarlo.Native;

namespace Tarlo.Toolkit;

/// <summary>Hands the machine's frames and input to the stage.</summary>
public sealed class StageDriver : IFrameStage
{
    private readonly Machine _machine;
    /// <summary>
    /// The field last reported to the window, compared with the focus so that the window is told
    /// only of changes.
    /// </summary>
    private TextInput? _written;

    private StageDriver(Machine machine) => _machine = machine;

    /// <summary>Begins with an empty stage that this machine moves.</summary>
    public static void attach(Machine machine)
    {
        // Clears the old stage before the new driver is handed to the machine.
        Stage.reset();
        TextInput.readClipboard = () => machine.window.clipboard;
        TextInput.writeClipboard = text => machine.window.setClipboard(text);
        machine.stage = new StageDriver(machine);
    }

    public void step(float milliseconds)
    {
        Stage.step(milliseconds);
        // Checked after the stage's step, which may have removed the field; the lost focus then
        // reaches the window as null below.
        if (Stage.focus is { } field && (field.isDisposed || !field.isOnStage))
            Stage.focus = null;
        if (Stage.focus == _written)
            return;
        _written = Stage.focus;
        _machine.window.setTextInput(_written == null ? null : areaOf(_written));
    }

    /// <summary>Where the system's input method shows its choices.</summary>
    private Rect areaOf(TextInput field)
    {
        // The window counts from the bottom, so the field's lower edge gives y. With a window 500
        // high and a stage of 1000, a field at y 100 and 40 high gets y = 500 - 140 * 0.5 = 430
        // and height 20.
        Rect area = field.transformRect(new Rect(0, 0, field.width, field.height), Stage.root);
        Vector2 size = _machine.window.size;
        float across = size.x / Stage.width, down = size.y / Stage.height;
        return new Rect(area.x * across, size.y - area.yMax * down, area.width * across, area.height * down);
    }

    public void takeInput(InputState input)
    {
        // Comes before the touches, because takes judges them by the time set here.
        Stage.firstSight.step(_machine.clock.milliseconds);
        foreach (TouchRecord touch in input.touches)
        {
            var (x, y) = toRoot(touch.position);
            // The order of the cases matters: a caught touch never asks firstSight, which would
            // otherwise remember its place as the last tap. Moved and Ended go to the stage
            // without either check.
            switch (touch.phase)
            {
                case TouchPhase.Began when _machine.pointer.isCaught(touch.index): InputField.leaveOthers(); break;
                case TouchPhase.Began when !Stage.firstSight.takes(x, y): break;
                case TouchPhase.Began: Stage.touchBegin(touch.index, x, y); break;
                case TouchPhase.Moved: Stage.touchMove(touch.index, x, y); break;
                case TouchPhase.Ended: Stage.touchEnd(touch.index, x, y); break;
                case TouchPhase.Canceled: Stage.endTouches(); break;
            }
        }
        if (input.wheel != 0 && !_machine.pointer.isOver(0))
        {
            var (x, y) = toRoot(input.mousePosition);
            Stage.wheel(x, y, input.wheel);
        }
        // Read after the touches, so that keys of the same frame go to a field that was just
        // tapped.
        if (Stage.focus is { } field)
            write(field, input);
    }

    /// <summary>Pixels count from the bottom left, the root's units from the top left.</summary>
    private (float x, float y) toRoot(Vector2 pixels)
    {
        Vector2 size = _machine.window.size;
        // The reverse of areaOf: in a window 500 high with a stage of 1000, pixel 430 becomes (500
        // - 430) * 1000 / 500 = 140.
        return (pixels.x * Stage.width / size.x, (size.y - pixels.y) * Stage.height / size.y);
    }

    private static void write(TextInput field, InputState input)
    {
        foreach (var (key, control, shift) in input.typedKeys)
        {
            // Letters count only with control held; other keys give null and are passed over, as
            // plain characters arrive through input.text.
            EditKey? edit = key switch
            {
                KeyCode.Left => EditKey.Left,
                KeyCode.Right => EditKey.Right,
                KeyCode.Home => EditKey.Home,
                KeyCode.End => EditKey.End,
                KeyCode.Backspace => EditKey.Backspace,
                KeyCode.Delete => EditKey.Delete,
                KeyCode.Return or KeyCode.KeypadEnter => EditKey.Enter,
                KeyCode.A when control => EditKey.SelectAll,
                KeyCode.C when control => EditKey.Copy,
                KeyCode.X when control => EditKey.Cut,
                KeyCode.V when control => EditKey.Paste,
                _ => null,
            };
            if (edit != null)
                field.press(edit.Value, shift);
        }
        // Control characters are dropped, since Enter, Backspace and the like are handled as keys
        // above and would otherwise also land in the text.
        if (input.text != "")
            field.type(string.Concat(input.text.Where(c => !char.IsControl(c))));
    }
}
