/*
 * Keeps a flag that a click flips; a real change stores it, updates the checkmark and then
 * notifies, while setting the same value does nothing.
 */
using Tarlo.Host;

namespace Tarlo.Native;

/// <summary>On or off, changed by a click. Its child "Checkmark" shows while it is on.</summary>
public sealed class Toggle : SceneComponent, IPointerTarget
{
    private bool _isOn;

    public Action<bool>? onValueChanged;

    public bool isOn
    {
        get => _isOn;
        set
        {
            if (value == _isOn)
                return;
            _isOn = value;
            show();
            onValueChanged?.Invoke(value);
        }
    }

    public void OnPointerClick(PointerEvent evt) => isOn = !isOn;

    protected internal override void start() => show();

    private void show()
    {
        // isOn can be set before there is an owner; start then brings the child up to date.
        if (owner?.find("Checkmark") is { } mark)
            mark.active = _isOn;
    }

    protected internal override SceneComponent copy() => new Toggle { enabled = enabled, _isOn = _isOn };
}
