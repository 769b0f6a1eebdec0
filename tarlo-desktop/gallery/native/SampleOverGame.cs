using Tarlo.Host;
using TarloEngine.Native;

namespace Tarlo.Desktop;

/// <summary>Puts a widget over the running game, as soon as the game has loaded the pictures that it shows.</summary>
internal sealed class SampleOverGame(NativeSample sample) : SceneComponent
{
    private const float _top = 300;

    protected override void update()
    {
        if (UIControl.getUIContainer() is not { } container || !SamplePictures.areThere)
            return;
        enabled = false;
        sample.build(UIPlace.add(container, sample.name, (CanvasScaler.width - sample.width) / 2, _top, sample.width, sample.height));
    }
}
