namespace TarloEngine;

/// <summary>
/// An event that visits the game systems, then the scene, then the screens.
/// A handler may hold its stage open (<see cref="wait"/>) and end it later (<see cref="finish"/>); the next stage waits for that.
/// </summary>
public abstract class BaseSystemEvt : BaseDynamicData
{
    private static readonly Action _holdOnly = () => { };

    // Made once for each pooled event, so that sending one allocates nothing.
    private readonly Action _sysOver;
    private readonly Action _sceneOver;
    private readonly Action _fguiOver;
    private Action? _completion;

    /// <summary>Before the dispatch: what the sender wants to run after it. During a stage: set by a handler that holds the stage.</summary>
    public Action? asyncFinishCall;
    /// <summary>Runs when the game systems are done.</summary>
    public Action? sysHandleOver;
    /// <summary>Runs when the scene is done.</summary>
    public Action? sceneHandleOver;
    /// <summary>Runs when the screens are done.</summary>
    public Action? fguiHandleOver;

    protected BaseSystemEvt(int eventId) : base(eventId)
    {
        _sysOver = onSysOver;
        _sceneOver = onSceneOver;
        _fguiOver = onFguiOver;
    }

    public override void onRecycle()
    {
        base.onRecycle();
        asyncFinishCall = null;
        sysHandleOver = null;
        sceneHandleOver = null;
        fguiHandleOver = null;
    }

    protected virtual void onStartDispatch() { }
    protected virtual void onDispatchFinish() { }

    /// <summary>
    /// Sends the event. Usually all is over when this returns, and the event is back in its pool: don't touch it afterwards.
    /// The completion runs while it is still valid.
    /// </summary>
    public void dispatch(Action? completion = null)
    {
        if (completion != null && asyncFinishCall != null)
        {
            Ctrl.errorLog("[BaseSystemEvt.dispatch] 事件完成回调已经存在");
            return;
        }
        onStartDispatch();
        _completion = asyncFinishCall ?? completion;
        asyncFinishCall = null;
        GameC.sys.dispatchEvt(dataType, this, _sysOver);
    }

    /// <summary>Holds the current stage open until <see cref="finish"/>.</summary>
    public void wait()
    {
        if (asyncFinishCall != null)
            Ctrl.errorLog("[不该出现这种情况] 事件 wait() 被重复调用！！！");
        else
            asyncFinishCall = _holdOnly;
    }

    /// <summary>Ends the hold of the current stage.</summary>
    public void finish()
    {
        if (asyncFinishCall is not { } call)
        {
            Ctrl.errorLog("[不该出现这种情况] 事件没有设置 wait() 就直接调用 finish();");
            return;
        }
        asyncFinishCall = null;
        call();
    }

    private void onSysOver()
    {
        sysHandleOver?.Invoke();
        GameC.scene.dispatchEvt(dataType, this, _sceneOver);
    }

    private void onSceneOver()
    {
        sceneHandleOver?.Invoke();
        GameC.fgui.dispatchEvt(dataType, this, _fguiOver);
    }

    private void onFguiOver()
    {
        fguiHandleOver?.Invoke();
        onDispatchFinish();
        Action? completion = _completion;
        _completion = null;
        completion?.Invoke();
        dispose();
    }
}
