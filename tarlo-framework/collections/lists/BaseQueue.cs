namespace TarloEngine;

/// <summary>Base of the queues: where in their ring the elements begin and end.</summary>
public abstract class BaseQueue : BaseList
{
    /// <summary>Capacity − 1; cuts a position to the ring.</summary>
    protected int _mark;
    protected int _start;
    protected int _end;

    public int getMark() => _mark;
    public int getStart() => _start;
    public int getEnd() => _end;

    public override void reset()
    {
        base.reset();
        _start = _end = 0;
    }
}
