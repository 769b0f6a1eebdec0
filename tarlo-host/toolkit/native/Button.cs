/*
 * Pointer events set a target scale, and update moves the owner's x and y scale there, evenly
 * while shrinking and with a slight overshoot on the way back.
 */
using Tarlo.Host;
using Tarlo.Toolkit;

namespace Tarlo.Native;

/// <summary>Shrinks its object while it is pressed, and greys it while it can't be.</summary>
public sealed class Button : SceneComponent, IPointerTarget
{
    private const float _pressed = 0.9f;
    private const int _in = 80, _out = 160;

    /// <summary>
    /// Starts finished, so update leaves the scale alone before the first press.
    /// </summary>
    private float _from = 1, _to = 1, _time = _out;

    public bool interactable = true;

    public void OnPointerDown(PointerEvent evt) => move(interactable ? _pressed : 1);

    public void OnPointerUp(PointerEvent evt) => move(1);

    public void OnPointerExit(PointerEvent evt) => move(1);

    private void move(float to)
    {
        // A new target sets out from the scale reached so far: released after 40 of 80, it grows
        // from 0.95, without a jump.
        if (to != _to)
            (_from, _to, _time) = (owner.scale.x, to, 0);
    }

    protected internal override void update()
    {
        int length = _to < 1 ? _in : _out;
        if (_time >= length)
            return;
        _time += Stage.frameTime;
        float progress = Math.Min(_time, length);
        float share = _to < 1 ? progress / length : Ease.easeOutBack(progress, 0, 1, length);
        float scale = _time >= length ? _to : _from + (_to - _from) * share;
        owner.scale = new Vector3(scale, scale, 1);
    }
}
