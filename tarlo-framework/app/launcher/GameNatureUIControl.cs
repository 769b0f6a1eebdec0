using Tarlo.Host;
using TarloEngine.Native;

namespace TarloEngine;

/// <summary>The developers' panels in the scene: log viewer and command panel.</summary>
public class GameNatureUIControl
{
    private GReporter? _reporter;
    private GMCommandUI? _gmCommandUI;

    public GReporter? getReporter() => _reporter;

    /// <summary>The developers' command panel; a release has none.</summary>
    public GMCommandUI? getGMCommandUI() => _gmCommandUI;

    public virtual void init()
    {
        UIControl.init();
        if (!CommonSetting.useDebug || UIControl.getUIContainer() is not { } container)
            return;
        GMCommandPanel.build(container);
        _gmCommandUI = new GMCommandUI();
        _gmCommandUI.init();
    }

    /// <summary>Keeps the log viewer only if the settings want it.</summary>
    public virtual void refreshReporter()
    {
        // The start of tools has no root object.
        SceneObject? root = TarloSetup.getRoot();
        _reporter = root?.get<GReporter>();
        if (CommonSetting.useReporter)
        {
            if (_reporter == null)
                Ctrl.warnLog("Main 节点上找不到 GReporter");
            return;
        }
        if (_reporter == null)
            return;
        root!.remove(_reporter);
        _reporter = null;
    }
}
