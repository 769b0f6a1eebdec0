using System.Diagnostics;

namespace TarloEngine;

/// <summary>Keeps a number of objects for their next use. Main thread only.</summary>
public class ObjectPool<T> where T : class
{
    private readonly SQueue<T> _queue = new();
    private readonly int _maxSize;
    private readonly Func<T> _createFunc;
    /// <summary>What lies in the pool, to find an object that comes back twice. Developers also learn who gave it back; on players' machines that would cost more than pools save.</summary>
    private readonly SMap<T, StackTrace?>? _callStackDic = TarloSetting.openCheck ? new SMap<T, StackTrace?>() : null;
    private bool _enable = TarloSetting.useObjectPool;
    private bool _needClear = true;
    private Action<T>? _releaseFunc;

    public ObjectPool(Func<T> createFunc) : this(createFunc, TarloSetting.defaultPoolSize) { }

    public ObjectPool(Func<T> createFunc, int size)
    {
        _createFunc = createFunc;
        _maxSize = size;
    }

    /// <summary>Whether returned objects are kept.</summary>
    public void setEnable(bool value) => _enable = value && TarloSetting.useObjectPool;

    /// <summary>Whether an object is cleared when it comes back.</summary>
    public void setNeedClear(bool value) => _needClear = value;

    /// <summary>Gets what the pool doesn't keep.</summary>
    public void setReleaseFunc(Action<T>? func) => _releaseFunc = func;

    public int size() => _queue.size();

    /// <summary>The object given back last, or a new one.</summary>
    public virtual T getOne()
    {
        if (_queue.isEmpty())
            return _createFunc();
        T obj = _queue.pop();
        _callStackDic?.remove(obj);
        return obj;
    }

    public virtual void back(T? obj)
    {
        if (obj == null)
        {
            Ctrl.throwError("对象池添加空对象");
            return;
        }
        if (!_enable || _queue.size() >= _maxSize)
        {
            _releaseFunc?.Invoke(obj);
            return;
        }
        if (_needClear)
            (obj as IPoolObject)?.clear();
        if (_callStackDic?.tryGetValue(obj, out StackTrace? before) == true)
        {
            Ctrl.print("上次调用", before?.ToString().ReplaceLineEndings(" ") ?? "");
            Ctrl.throwError("对象池重复添加!", obj);
            return;
        }
        _callStackDic?.put(obj, TarloSetting.isRelease ? null : new StackTrace(1, false));
        _queue.add(obj);
    }

    /// <summary>Gives up all that is kept.</summary>
    public void clear()
    {
        if (_releaseFunc != null)
            _queue.forEach(_releaseFunc);
        _queue.clear();
        _callStackDic?.clear();
    }
}
