/*
 * Turns pointer events into clicks and a repeating long press. Setting click or longPress hooks
 * this class into the object's PointerBehaviour and, within a list's cell, binds it to the list.
 * The long press runs on two timers of the TimeDriver: a first delay, whose end starts an
 * interval. endLongPress clears both and serves release, exit, a new press and dispose.
 */
using Tarlo.Host;
using Tarlo.Native;

namespace TarloEngine.Native;

/// <summary>A button: clicks, and a long press that repeats.</summary>
public sealed class UIButton : UIObject
{
    private Button? _button;
    private Action? _longPress, _onButtonClick;
    private int _longPressIntervalIndex = -1, _longPressFirstDelayIndex = -1;
    private Image[]? _m_buttonGraphics;
    private Text? _text;

    public UIButton() => type = UIElementType.Button;

    public Button? button => _button;

    public override void init(SceneObject obj)
    {
        base.init(obj);
        _button = obj.get<Button>();
        _text = obj.find("Text")?.get<Text>();
    }

    public override void dispose()
    {
        // The timers live in the TimeDriver and would go on after this object is gone.
        endLongPress();
        base.dispose();
        _button = null;
        _longPress = null;
        _text = null;
        _onButtonClick = null;
        _m_buttonGraphics = null;
    }

    public void setTextString(string value)
    {
        if (_text != null)
            _text.text = value;
    }

    public Text? getText() => _text;

    public Action? click
    {
        set
        {
            _onButtonClick = value;
            // Hooks in onClick and not the value itself, so that the button is asked at each click
            // whether it is interactable. Without a Button component no click gets through.
            getPointer().onClick = onClick;
            bindGrid();
        }
    }

    private void onClick()
    {
        if (_button is { interactable: true })
            _onButtonClick?.Invoke();
    }

    /// <summary>Runs at the press, and again and again while it is held.</summary>
    public Action? longPress
    {
        set
        {
            _longPress = value;
            PointerBehaviour pointer = getPointer();
            pointer.onDown = value == null ? null : beginLongPress;
            // A list that begins to scroll takes the finger away without an up.
            pointer.onUp = pointer.onExit = value == null ? null : endLongPress;
            if (value == null)
                endLongPress();
            else
                bindGrid();
        }
    }

    private void beginLongPress()
    {
        // A press that follows without a release would otherwise leave the earlier timers running
        // beside the new ones.
        endLongPress();
        if (_longPress == null)
            return;
        // The action runs at the press, by the last line of this method, then once after the first
        // delay, then at each interval.
        _longPressFirstDelayIndex = TimeDriver.instance.setTimeOut(() =>
        {
            // This timer has run out, so endLongPress must not clear its index any more.
            _longPressFirstDelayIndex = -1;
            _longPress?.Invoke();
            _longPressIntervalIndex = TimeDriver.instance.setInterval(_ => _longPress?.Invoke(), TarloSetting.buttonLongPressInterval);
        }, TarloSetting.buttonLongPressFirstDelay);
        _longPress();
    }

    private void endLongPress()
    {
        if (_longPressFirstDelayIndex > 0)
            TimeDriver.instance.clearTimeOut(_longPressFirstDelayIndex);
        if (_longPressIntervalIndex > 0)
            TimeDriver.instance.clearInterval(_longPressIntervalIndex);
        _longPressFirstDelayIndex = _longPressIntervalIndex = -1;
    }

    /// <summary>All its pictures, hidden ones too.</summary>
    public Image[] m_buttonGraphics => _m_buttonGraphics ??= [.. gameObject.getAll<Image>()];
}
