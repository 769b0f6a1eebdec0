namespace TarloEngine;

/// <summary>What a state does when it begins, lasts and ends, and whether it may end.</summary>
public interface IStateObject<T> where T : class
{
    void retainLock();
    void releaseLock();
    void onUnLock();
    bool isLock();
    void initGetTargetFunc(Func<T> func);
    T? targetObject { get; }
    void onEnter();
    void onUpdate(int delay);
    void onExit();
    void onDispose();
}
