/*
 * Turns touches into a pressed and a selected state, and shows both through the controller named
 * "button" and the label's title and icon. Handlers and setters change the fields; showState then
 * picks the controller's page and ends with showTitle, which hands the text and icon in force to
 * Label's setters. The selection can be tied to one page of a controller: selecting the button
 * switches the controller there, and follow takes the controller's page over into the button.
 */
using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>A button that clicks, toggles, or is one of several.</summary>
public class Button : Label
{
    private const float pressedScale = 0.9f;

    /// <summary>
    /// The getters of title and icon answer from these fields, since the children may be showing
    /// the selected variants.
    /// </summary>
    private string _title = "", _selectedTitle = "", _icon = "", _selectedIcon = "", _sound = "";
    private bool _selected, _isPressed;
    private Controller? _tiedTo;
    private int _tiedPage;

    public ButtonMode mode;

    /// <summary>Shrinks while pressed; while selected only with the second switch.</summary>
    public bool pressEffect, pressEffectSelected;

    /// <summary>After a tap that changed <see cref="selected"/>; not when code does.</summary>
    public readonly EventSlot onChanged = new();

    public bool selected
    {
        get => _selected;
        set
        {
            if (isDisposed || value == _selected)
                return;
            _selected = value;
            showState();
            // Only selecting moves the controller; deselecting leaves its page alone. The field is
            // set before, so a call back into this setter with the same value ends at the check
            // above.
            if (value && _tiedTo != null)
                _tiedTo.selectedIndex = _tiedPage;
        }
    }

    public override string title
    {
        get => _title;
        set
        {
            _title = value;
            showTitle();
        }
    }

    public string selectedTitle
    {
        get => _selectedTitle;
        set
        {
            _selectedTitle = value;
            showTitle();
        }
    }

    public override string icon
    {
        get => _icon;
        set
        {
            _icon = value;
            showTitle();
        }
    }

    public string selectedIcon
    {
        get => _selectedIcon;
        set
        {
            _selectedIcon = value;
            showTitle();
        }
    }

    internal override bool isClickTarget => true;

    /// <summary>Selected on that page of its parent's controller, and a tap switches to it.</summary>
    internal void tie(Controller controller, int page)
    {
        _tiedTo = controller;
        _tiedPage = page;
        controller.tied.Add(this);
        follow(controller);
    }

    internal void follow(Controller controller)
    {
        // Sets the field and not the property, so that following the controller doesn't set its
        // page in turn.
        _selected = controller.selectedIndex == _tiedPage;
        showState();
    }

    internal override void pressed(EventContext context)
    {
        _isPressed = true;
        if (pressEffect && (!_selected || pressEffectSelected))
            Stage.press(this, pressedScale);
        showState();
    }

    internal override void released()
    {
        _isPressed = false;
        Stage.press(this, 1);
        showState();
    }

    /// <summary>The state changes before the click is reported.</summary>
    internal override void tapped(EventContext context)
    {
        Stage.soundTap(_sound != "" ? _sound : mode == ButtonMode.Radio ? Stage.tabSound : Stage.pressSound);
        // Compared at the end: a tap on a radio button that is already selected doesn't run
        // onChanged.
        bool before = _selected;
        if (mode == ButtonMode.Check)
            selected = !_selected;
        else if (mode == ButtonMode.Radio || _tiedTo != null)
            selected = true;
        // Reaches only the direct children of the same list. Their onChanged stays quiet, as it
        // runs only in a button's own tapped.
        if (mode == ButtonMode.Radio && parent is ListView list)
            foreach (UIObject other in list.children)
                if (other != this && other is Button { mode: ButtonMode.Radio } button)
                    button.selected = false;
        if (_selected != before)
            onChanged.run(this, context);
    }

    /// <summary>A switch that is only held doesn't look as if it were on.</summary>
    private void showState()
    {
        // Page 3 needs a fourth page and a button both pressed and selected; with three pages that
        // state shows page 1, like selected or pressed alone. A held Check button that is off
        // stays on page 0.
        if (getController("button") is { pageCount: > 2 } state)
            state.selectedIndex = _isPressed && _selected && state.pageCount > 3 ? 3 : _selected || _isPressed && mode != ButtonMode.Check ? 1 : 0;
        showTitle();
    }

    private void showTitle()
    {
        // Goes through base because the button's own setters would overwrite _title and _icon and
        // call this method again.
        base.title = _selected && _selectedTitle != "" ? _selectedTitle : _title;
        base.icon = _selected && _selectedIcon != "" ? _selectedIcon : _icon;
    }

    protected override void constructExtension(ComponentLayout layout)
    {
        mode = layout.mode;
        _sound = layout.sound;
        pressEffect = layout.pressEffect;
        pressEffectSelected = layout.pressEffectSelected;
        // Keeps what the component was built with; otherwise the first showTitle would replace it
        // with empty text.
        _title = base.title;
        _icon = base.icon;
    }

    internal override void applyParentData(ViewLayout layout)
    {
        // Set before the base call and the selected setter, as both can lead to showTitle, which
        // reads them.
        _selectedTitle = layout.selectedTitle;
        _selectedIcon = layout.selectedIcon;
        base.applyParentData(layout);
        selected = layout.selected;
    }

    public override void Dispose()
    {
        _tiedTo?.tied.Remove(this);
        base.Dispose();
    }
}
