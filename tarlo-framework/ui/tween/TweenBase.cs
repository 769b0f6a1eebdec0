using Tarlo.Toolkit;

namespace TarloEngine;

/// <summary>One value on its way.</summary>
public sealed class TweenBase<T>
{
    private TweenFactoryBase<T> _factory = null!;
    private T _start = default!, _end = default!;
    private int _delay, _time;
    private bool _needRecycle, _needRevert;
    private Func<T, T, float, T>? _getValueFunc;
    private Action<T>? _func;
    private Action? _overFunc;
    private EaseFunction? _easeFunc;

    /// <summary>Its handle; -1 while it isn't running.</summary>
    public int index { get; private set; } = -1;

    public bool isEnbaled => index != -1;

    public void setFactory(TweenFactoryBase<T> factory) => _factory = factory;

    public void init(int index, Func<T, T, float, T> getValueFunc, T start, T end, int delay, Action<T>? func, Action? overFunc, int easeType)
    {
        this.index = index;
        (_getValueFunc, _start, _end, _delay, _time) = (getValueFunc, start, end, delay, 0);
        (_func, _overFunc, _easeFunc) = (func, overFunc, Ease.getEaseFunc(easeType));
        if (delay < 1)
            Ctrl.throwError("tween delay不能小于0");
    }

    public void onFrame(int delay)
    {
        int running = index;
        _time += delay;
        if (_time < _delay)
        {
            _func?.Invoke(_getValueFunc!(_start, _end, _easeFunc!(_time, 0, 1, _delay)));
            return;
        }
        _func?.Invoke(_end);
        // The setter may have stopped this tween, and the object may already run for somebody else.
        if (index != running)
            return;
        if (_needRecycle)
        {
            _time = 0;
            if (_needRevert)
                (_start, _end) = (_end, _start);
            else
                _func?.Invoke(_start);
            return;
        }
        Action? over = _overFunc;
        _factory.kill(index);
        over?.Invoke();
    }

    /// <summary>Ends at once; whoever waits for the end hears of it.</summary>
    internal void giveUp()
    {
        Action? over = _overFunc;
        _factory.kill(index);
        Guard.run(over);
    }

    /// <summary>Lets it run for ever, back and forth when asked.</summary>
    public TweenBase<T> setRecycle(bool needRevert)
    {
        _needRecycle = true;
        _needRevert = needRevert;
        return this;
    }

    public void dispose()
    {
        _getValueFunc = null;
        _func = null;
        _overFunc = null;
        index = -1;
        _needRecycle = _needRevert = false;
    }
}
