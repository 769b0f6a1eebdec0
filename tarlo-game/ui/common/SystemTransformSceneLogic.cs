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
