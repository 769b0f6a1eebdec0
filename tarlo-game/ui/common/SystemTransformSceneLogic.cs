using Tarlo.Toolkit;

namespace TarloGame;

public partial class SystemTransformSceneData
{
    /// <summary>Runs once, when nothing beneath can be seen any more.</summary>
    public Action? overFunc;
}

/// <summary>The door that is shut while screens change; use it through <see cref="GFGUIUtils.showWithTransform"/>.</summary>
public partial class SystemTransformSceneLogic
{
    private bool _isReported;

    /// <summary>Nothing beneath can be seen, or soon can't: what is to be watched waits until the door begins to open.</summary>
    public static bool isShut => Stage.find("SystemTransformScene") is SystemTransformScene { logic.state: < EnumUIState.exiting };

    public static int show(Action? overFunc) => show(new SystemTransformSceneData { overFunc = overFunc }, null);

    public override void onEnterEnd()
    {
        base.onEnterEnd();
        report();
    }

    /// <summary>Whoever waits for the door is answered, also when it is taken away before it was shut.</summary>
    public override void onDispose()
    {
        base.onDispose();
        report();
    }

    /// <summary>Nothing beneath the door gets the back key.</summary>
    public override bool onBack() => false;

    private void report()
    {
        if (_isReported)
            return;
        _isReported = true;
        showData.overFunc?.Invoke();
    }
}
