namespace TarloEngine;

/// <summary>A machine whose states have behaviour.</summary>
public interface IStateObjectHelper<T> where T : class
{
    void addStateObject(int state, IStateObject<T> handler);
    void removeStateObject(int state);
    void dispose();
}

/// <summary>A machine with one current state.</summary>
public interface ISingleStateHelper
{
    int curState { get; }
    int lastState { get; }
    int targetState { get; }
    void alterState(int state);
    void addStateEvent(Action<int, int> listener);
    void removeStateEvent(Action<int, int> listener);
}

/// <summary>A machine whose states are on or off, each for itself.</summary>
public interface IParallelStateHelper
{
    void enableState(int code);
    void disableState(int code);
    bool isEnableState(int code);
    void addStateEvent(Action<int, bool> listener);
    void removeStateEvent(Action<int, bool> listener);
}
