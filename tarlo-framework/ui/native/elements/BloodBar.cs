/*
 * Shows a progress from 0 to 1 as the fill of the object's image and picks one of three sprites by
 * it. The three sprites have to be set first: without them setProgress returns and stores nothing.
 */
using Tarlo.Host;
using Tarlo.Native;

namespace TarloEngine.Native;

/// <summary>A bar that changes its colour as it gets short.</summary>
public sealed class BloodBar : SceneComponent
{
    private const float _greenFrom = 0.6f, _yellowFrom = 0.2f;

    private float _progress = 1;
    private Image? _image;

    public Sprite? green, yellow, red;

    public Image? image => _image ??= owner.get<Image>();

    public float progress { get => _progress; set => setProgress(value); }

    public void setProgress(float value)
    {
        if (green == null || yellow == null || red == null)
            return;
        _progress = Math.Clamp(value, 0, 1);
        if (image == null)
            return;
        // Each limit belongs to the upper colour: 0.6 is green, 0.59 and 0.2 are yellow, 0.19 is
        // red.
        image.sprite = _progress >= _greenFrom ? green : _progress >= _yellowFrom ? yellow : red;
        image.fillAmount = _progress;
    }

    protected override SceneComponent copy() => new BloodBar { enabled = enabled, green = green, yellow = yellow, red = red, _progress = _progress };
}
