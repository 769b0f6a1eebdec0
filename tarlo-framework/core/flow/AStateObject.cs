namespace TarloEngine;

/// <summary>What a state does when it begins, lasts and ends. A locked state stays until its locks are given back.</summary>
public abstract class AStateObject<T> where T : class
{
    private int _lockCount;

    /// <summary>What the states act on.</summary>
    public T targetObject { get; internal set; } = null!;

    public bool isLock => _lockCount != 0;

    public void retainLock() => _lockCount++;

    public void releaseLock()
    {
        if (--_lockCount == 0)
            onUnLock();
    }

    /// <summary>The last lock is gone.</summary>
    protected virtual void onUnLock() { }
    public virtual void onEnter() { }
    public virtual void onUpdate(int delay) { }
    public virtual void onExit() { }
    public virtual void onDispose() { }
}
