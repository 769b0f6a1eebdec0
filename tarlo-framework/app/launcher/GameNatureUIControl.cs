using Tarlo.Host;

namespace TarloEngine;

/// <summary>The developers' panels in the scene: log viewer and command panel.</summary>
public class GameNatureUIControl
{
    private GReporter? _reporter;

    public GReporter? getReporter() => _reporter;

    public virtual void init() { }

    /// <summary>Keeps the log viewer only if the settings want it.</summary>
    public virtual void refreshReporter()
    {
        SceneObject root = TarloSetup.getRoot();
        _reporter = root.get<GReporter>();
        if (CommonSetting.useReporter)
        {
            if (_reporter == null)
                Ctrl.warnLog("Main 节点上找不到 GReporter");
            return;
        }
        if (_reporter == null)
            return;
        root.remove(_reporter);
        _reporter = null;
    }
}
