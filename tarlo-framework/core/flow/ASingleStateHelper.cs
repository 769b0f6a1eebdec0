namespace TarloEngine;

/// <summary>A machine with one current state; −1 is none. What can't change now changes in a later update.</summary>
public class ASingleStateHelper<T>(T target) : AStateObjectHelper<T>(target), ISingleStateHelper where T : class
{
    private Action<int, int>? _stateChangeEvent;
    private bool _isAltering;

    public int curState { get; private set; } = -1;
    public int lastState { get; private set; } = -1;
    public int targetState { get; protected set; } = -1;

    public IStateObject<T>? getCurStateObject() => stateObjectMap.get(curState);

    /// <summary>Listeners get the last state and the new one.</summary>
    public void addStateEvent(Action<int, int> listener) => _stateChangeEvent += listener;
    public void removeStateEvent(Action<int, int> listener) => _stateChangeEvent -= listener;

    /// <summary>Asks for a state. It begins at once unless the present one is locked or a change is under way.</summary>
    public virtual void alterState(int state)
    {
        targetState = state;
        if (!_isAltering)
            doAlter();
    }

    public void update(int delay)
    {
        doAlter();
        getCurStateObject()?.onUpdate(delay);
    }

    /// <summary>A target was reached: the place to name the next one.</summary>
    protected virtual void initNextState() { }

    private void doAlter()
    {
        while (true)
        {
            if (curState == targetState)
                initNextState();
            if (curState == targetState || getCurStateObject()?.isLock() == true)
                return;
            _isAltering = true;
            try
            {
                changeTo(targetState);
            }
            finally
            {
                _isAltering = false;
            }
        }
    }

    private void changeTo(int next)
    {
        getCurStateObject()?.onExit();
        (lastState, curState) = (curState, next);
        if (curState == targetState)
            initNextState();
        getCurStateObject()?.onEnter();
        _stateChangeEvent?.Invoke(lastState, curState);
    }

    public override void dispose()
    {
        base.dispose();
        _stateChangeEvent = null;
    }
}
