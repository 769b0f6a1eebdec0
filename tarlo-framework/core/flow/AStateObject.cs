namespace TarloEngine;

/// <summary>Base of a state's behaviour. A locked state stays until its locks are given back.</summary>
public abstract class AStateObject<T> : IStateObject<T> where T : class
{
    private Func<T>? _targetFunc;
    private int _isLockCount;

    /// <summary>What the states of the machine act on.</summary>
    public T? targetObject => _targetFunc?.Invoke();

    public void initGetTargetFunc(Func<T> func) => _targetFunc = func;

    public void retainLock() => _isLockCount++;

    public void releaseLock()
    {
        if (--_isLockCount == 0)
            onUnLock();
    }

    public bool isLock() => _isLockCount != 0;

    /// <summary>The last lock is gone.</summary>
    public virtual void onUnLock() { }
    public virtual void onEnter() { }
    public virtual void onUpdate(int delay) { }
    public virtual void onExit() { }
    public virtual void onDispose() { }
}
