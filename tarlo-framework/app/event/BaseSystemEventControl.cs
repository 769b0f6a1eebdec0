namespace TarloEngine;

/// <summary>One stage on an event's way: the game systems, the scene, or the screens.</summary>
public class BaseSystemEventControl
{
    private SBaseEventRegister<BaseSystemEvt> _eventRegister = new();

    public virtual void init() => _eventRegister = new SBaseEventRegister<BaseSystemEvt>();

    public virtual void dispose() => _eventRegister.removeAllListener();

    /// <summary>Adds a handler and answers its index, by which it is removed.</summary>
    public int addListener(int eventId, Action<BaseSystemEvt> func) => _eventRegister.addListener(eventId, func);

    public int addListener(int eventId, Action func) => _eventRegister.addListener(eventId, func);

    public void removeListener(int eventId, int index) => _eventRegister.removeListener(eventId, index);

    /// <summary>Runs this stage's handlers; over runs when the last hold of the stage has ended.</summary>
    public void dispatchEvt(int eventId, BaseSystemEvt? evt, Action? over)
    {
        if (evt == null)
        {
            Ctrl.errorLog("[LogicSystemControl.dispatchSysEvt] evt 不能为空");
            return;
        }
        Action? saved = evt.asyncFinishCall;
        evt.asyncFinishCall = null;
        _eventRegister.dispatch(eventId, evt);
        if (evt.asyncFinishCall == null)
            completeStage(evt, saved, over);
        else
            holdStage(evt, saved, over);
    }

    // Apart from dispatchEvt, so that only a held stage pays for the closure.
    private static void holdStage(BaseSystemEvt evt, Action? saved, Action? over) =>
        evt.asyncFinishCall += () => completeStage(evt, saved, over);

    private static void completeStage(BaseSystemEvt evt, Action? saved, Action? over)
    {
        evt.asyncFinishCall = saved;
        if (over != null)
        {
            over();
            return;
        }
        evt.asyncFinishCall?.Invoke();
        evt.dispose();
    }
}
