namespace TarloEngine;

/// <summary>A machine that goes through the states asked for one after the other, leaving none out.</summary>
public class ASingleQueueStateHelper<T>(T target) : ASingleStateHelper<T>(target) where T : class
{
    private readonly SQueue<int> _stateQueue = new();

    public override void alterState(int state)
    {
        _stateQueue.add(state);
        base.alterState(targetState);
    }

    public void alterStateArr(int[] states)
    {
        foreach (int state in states)
            _stateQueue.add(state);
        base.alterState(targetState);
    }

    // The state that is current already has nothing to do; it must not hold up those behind it.
    protected override void initNextState()
    {
        while (targetState == curState && !_stateQueue.isEmpty())
            targetState = _stateQueue.poll();
    }
}
