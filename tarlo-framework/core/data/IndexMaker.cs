namespace TarloEngine;

/// <summary>Gives out numbers one after another, between two bounds that it never gives out itself.</summary>
public class IndexMaker
{
    private readonly int _min;
    private readonly int _max;
    private readonly bool _canRound;
    private int _index;

    public IndexMaker() : this(0, int.MaxValue, false) { }

    public IndexMaker(int min, int max, bool canRound)
    {
        _min = min;
        _max = max;
        _canRound = canRound;
        _index = min;
    }

    public void reset() => _index = _min;

    public int get()
    {
        if (++_index < _max)
            return _index;
        if (_canRound)
            return _index = _min + 1;
        Ctrl.throwError("序号构造溢出");
        return _index;
    }
}
