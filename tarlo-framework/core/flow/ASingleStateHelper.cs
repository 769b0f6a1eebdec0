namespace TarloEngine;

/// <summary>A machine with one current state; −1 is none. What can't change now changes in a later update.</summary>
public class ASingleStateHelper<T>(T target) where T : class
{
    private readonly IntObjectMap<AStateObject<T>> _states = new();
    private Action<int, int>? _stateChangeEvent;
    private bool _isAltering;

    public int curState { get; private set; } = -1;
    public int lastState { get; private set; } = -1;
    public int targetState { get; private set; } = -1;

    public void addStateObject(int state, AStateObject<T> handler)
    {
        if (_states.contains(state))
            Ctrl.errorLog("[重复添加状态处理对象] state:" + state + " 类型:" + GetType().FullName);
        handler.targetObject = target;
        _states.put(state, handler);
    }

    public AStateObject<T>? getCurStateObject() => _states.get(curState);

    /// <summary>Listeners get the last state and the new one.</summary>
    public void addStateEvent(Action<int, int> listener) => _stateChangeEvent += listener;
    public void removeStateEvent(Action<int, int> listener) => _stateChangeEvent -= listener;

    /// <summary>Asks for a state. It begins at once unless the present one is locked or a change is under way.</summary>
    public void alterState(int state)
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

    private void doAlter()
    {
        while (curState != targetState && getCurStateObject()?.isLock != true)
        {
            _isAltering = true;
            int next = targetState;
            getCurStateObject()?.onExit();
            (lastState, curState) = (curState, next);
            getCurStateObject()?.onEnter();
            _stateChangeEvent?.Invoke(lastState, curState);
            _isAltering = false;
        }
    }

    public virtual void dispose()
    {
        foreach (AStateObject<T> state in _states)
            state.onDispose();
        _states.clear();
        _stateChangeEvent = null;
    }
}
