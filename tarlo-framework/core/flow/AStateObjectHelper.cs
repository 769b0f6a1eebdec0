namespace TarloEngine;

/// <summary>Base of the state machines: the states' behaviour by number, and what it acts on.</summary>
public abstract class AStateObjectHelper<T> : IStateObjectHelper<T> where T : class
{
    private readonly T _targetObject;

    protected IntObjectMap<IStateObject<T>> stateObjectMap { get; } = new();

    protected AStateObjectHelper(T target)
    {
        if (target == null)
            Ctrl.errorLog("[状态目标对象不可为空]");
        _targetObject = target!;
    }

    public void addStateObject(int state, IStateObject<T> handler)
    {
        if (stateObjectMap.contains(state))
            Ctrl.errorLog("[重复添加状态处理对象] state:" + state + " 类型:" + GetType().FullName);
        handler.initGetTargetFunc(() => _targetObject);
        stateObjectMap.put(state, handler);
    }

    public void removeStateObject(int state)
    {
        if (stateObjectMap.remove(state) == null)
            Ctrl.errorLog("[状态处理对象不存在] state:" + state + " 类型:" + GetType().FullName);
    }

    public virtual void dispose()
    {
        foreach (IStateObject<T> state in stateObjectMap)
            state.onDispose();
        stateObjectMap.clear();
    }
}
