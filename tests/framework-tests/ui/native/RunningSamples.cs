using Tarlo.Desktop;
using Tarlo.Host;
using TarloEngine.Native;

namespace Tarlo.Tests;

/// <summary>The gallery's samples on a machine of their own, with a hand to move them.</summary>
public abstract class RunningSamples : IDisposable
{
    private readonly RunningUI _ui = new();

    internal readonly ScriptedPointer hand;

    protected RunningSamples()
    {
        host.machine.scene.loadStartScene();
        UIControl.init();
        GameC.keyboard = new KeyboardControl();
        GameC.keyboard.init();
        hand = new ScriptedPointer(host.machine, () => host.frame());
        host.frame();
    }

    protected HeadlessMachine host => _ui.host;
    protected RunningUI ui => _ui;

    /// <summary>What the sample is built into; it begins at the screen's left upper corner.</summary>
    protected SceneObject place => UIControl.getUIContainer()!;

    public void Dispose()
    {
        _ui.Dispose();
        GC.SuppressFinalize(this);
    }
}
