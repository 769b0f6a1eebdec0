namespace TarloEngine;

/// <summary>Many states that are on or off, each for itself, one bit each.</summary>
public class AParallelStateHelper<T> : AStateObjectHelper<T>, IParallelStateHelper where T : class
{
    private const int _wordShift = 5;

    private Action<int, bool>? _callBack;
    private int[] m_stateData;

    public AParallelStateHelper(T target) : this(target, 0) { }

    /// <summary>With room for so many states at once.</summary>
    public AParallelStateHelper(T target, int stateSize) : base(target) => m_stateData = new int[(stateSize >> _wordShift) + 1];

    /// <summary>Words of 32 states.</summary>
    public int stateMaxSize => m_stateData.Length;

    /// <summary>Listeners get the state and whether it is on.</summary>
    public void addStateEvent(Action<int, bool> listener) => _callBack += listener;
    public void removeStateEvent(Action<int, bool> listener) => _callBack -= listener;

    public bool isEnableState(int code) => code >> _wordShift < m_stateData.Length && (m_stateData[code >> _wordShift] & 1 << code) != 0;

    public void enableState(int code)
    {
        m_stateData = ObjectUtils.ensureArrayLength(m_stateData, (code >> _wordShift) + 1);
        if (!isEnableState(code))
            flip(code, true);
    }

    public void disableState(int code)
    {
        if (isEnableState(code))
            flip(code, false);
    }

    private void flip(int code, bool enabled)
    {
        m_stateData[code >> _wordShift] ^= 1 << code;
        _callBack?.Invoke(code, enabled);
    }

    public override void dispose()
    {
        base.dispose();
        _callBack = null;
    }
}
