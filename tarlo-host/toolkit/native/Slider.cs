/*
 * Keeps a value that a press or drag sets from the pointer's place, and that moves the anchors of
 * two children; the value setter clamps, shows and then notifies, in that order.
 */
using Tarlo.Host;

namespace Tarlo.Native;

/// <summary>A value chosen along its width. Its child "Fill" grows with the value, "Handle" stands at it.</summary>
public sealed class Slider : SceneComponent, IPointerTarget, IDragTarget
{
    private float _value;

    public Action<float>? onValueChanged;

    /// <summary>From 0 to 1.</summary>
    public float value
    {
        get => _value;
        set
        {
            // Clamped before the comparison, so dragging on beyond an end, say from 1 to 1.2, does
            // not notify again.
            value = Math.Clamp(value, 0, 1);
            if (value == _value)
                return;
            _value = value;
            show();
            onValueChanged?.Invoke(value);
        }
    }

    public void OnPointerDown(PointerEvent evt) => take(evt);
    public void OnDrag(PointerEvent evt) => take(evt);

    protected internal override void start() => show();

    private void take(PointerEvent evt)
    {
        RectTransform place = owner.get<RectTransform>()!;
        // 50 into a width of 200 gives 0.25.
        value = place.toLocal(evt.position).x / place.size.x;
    }

    private void show()
    {
        if (owner?.find("Fill")?.get<RectTransform>() is { } fill)
            fill.anchorMax = new Vector2(_value, fill.anchorMax.y);
        // Equal anchors pin the handle to one point at half height.
        if (owner?.find("Handle")?.get<RectTransform>() is { } handle)
            (handle.anchorMin, handle.anchorMax) = (new Vector2(_value, 0.5f), new Vector2(_value, 0.5f));
    }

    protected internal override SceneComponent copy() => new Slider { enabled = enabled, _value = _value };
}
