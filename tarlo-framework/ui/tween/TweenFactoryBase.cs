namespace TarloEngine;

/// <summary>The running tweens of one kind of value.</summary>
public class TweenFactoryBase<T>
{
    private readonly ObjectPool<TweenBase<T>> _pool;
    private readonly IntObjectMap<TweenBase<T>> _dic = new();
    private readonly List<TweenBase<T>> _stepped = [];
    private readonly Func<T, T, float, T> _getValue;
    private int _indexMaker;

    public TweenFactoryBase()
    {
        _getValue = getValueFunc;
        _pool = new ObjectPool<TweenBase<T>>(() =>
        {
            var tween = new TweenBase<T>();
            tween.setFactory(this);
            return tween;
        });
        _pool.setEnable(true);
    }

    /// <summary>Starts a tween and answers its handle. The first step comes in the next frame.</summary>
    public int create(T start, T end, int delay, Action<T>? func, Action? overFunc, int ease) =>
        createTween(start, end, delay, func, overFunc, ease).index;

    public TweenBase<T> createTween(T start, T end, int delay, Action<T>? func, Action? overFunc, int ease)
    {
        TweenBase<T> tween = _pool.getOne()!;
        tween.init(++_indexMaker, _getValue, start, end, delay, func, overFunc, ease);
        _dic.put(tween.index, tween);
        return tween;
    }

    /// <summary>Stops a tween; a handle that isn't running does nothing.</summary>
    public void kill(int index)
    {
        if (_dic.remove(index) is not { } tween)
            return;
        tween.dispose();
        release(tween);
    }

    public void tick(int delay)
    {
        // Tweens start and end others: what comes now waits for the next frame.
        _stepped.Clear();
        foreach (TweenBase<T> tween in _dic)
            _stepped.Add(tween);
        int last = _indexMaker;
        foreach (TweenBase<T> tween in _stepped)
            if (tween.isEnbaled && tween.index <= last)
                step(tween, delay);
    }

    /// <summary>A mistake in one tween's setter ends that tween; the others go on.</summary>
    private void step(TweenBase<T> tween, int delay)
    {
        int index = tween.index;
        try
        {
            tween.onFrame(delay);
        }
        catch (Exception e)
        {
            Ctrl.errorLog(e);
            if (tween.index == index)
                tween.giveUp();
        }
    }

    public void release(TweenBase<T> tween) => _pool.back(tween);

    protected virtual T getValueFunc(T start, T end, float progress) => default!;
}
