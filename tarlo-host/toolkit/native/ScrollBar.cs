using Tarlo.Host;

namespace Tarlo.Native;

/// <summary>Shows which part of something long is in sight, and is dragged to another. Its child "Handle" is that part.</summary>
public sealed class ScrollBar : SceneComponent, IPointerTarget, IDragTarget
{
    private float _value, _size = 0.2f;
    private int _numberOfSteps;

    public bool isVertical = true;
    public Action<float>? onValueChanged;

    /// <summary>0 at the beginning, 1 at the end.</summary>
    public float value
    {
        get => _value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_numberOfSteps > 1)
                value = MathF.Round(value * (_numberOfSteps - 1)) / (_numberOfSteps - 1);
            if (value == _value)
                return;
            _value = value;
            show();
            onValueChanged?.Invoke(value);
        }
    }

    /// <summary>The handle's share of the bar.</summary>
    public float size
    {
        get => _size;
        set
        {
            _size = Math.Clamp(value, 0, 1);
            show();
        }
    }

    /// <summary>The number of places that it stops at; 0 is any place.</summary>
    public int numberOfSteps
    {
        get => _numberOfSteps;
        set
        {
            _numberOfSteps = value;
            this.value = _value;
        }
    }

    public void OnPointerDown(PointerEvent evt) => take(evt);
    public void OnDrag(PointerEvent evt) => take(evt);

    protected internal override void start() => show();

    private void take(PointerEvent evt)
    {
        RectTransform place = owner.get<RectTransform>()!;
        Vector2 inside = place.toLocal(evt.position);
        float share = isVertical ? inside.y / place.size.y : inside.x / place.size.x;
        value = _size < 1 ? (share - _size / 2) / (1 - _size) : 0;
    }

    private void show()
    {
        if (owner?.find("Handle")?.get<RectTransform>() is not { } handle)
            return;
        float from = _value * (1 - _size), to = from + _size;
        handle.anchorMin = isVertical ? new Vector2(0, 1 - to) : new Vector2(from, 0);
        handle.anchorMax = isVertical ? new Vector2(1, 1 - from) : new Vector2(to, 1);
    }

    protected internal override SceneComponent copy() =>
        new ScrollBar { enabled = enabled, isVertical = isVertical, _value = _value, _size = _size, _numberOfSteps = _numberOfSteps };
}
