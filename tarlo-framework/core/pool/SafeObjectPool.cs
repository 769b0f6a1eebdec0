namespace TarloEngine;

/// <summary>An object pool for several threads.</summary>
public class SafeObjectPool<T> : ObjectPool<T> where T : class
{
    public SafeObjectPool(Func<T> createFunc) : base(createFunc) { }
    public SafeObjectPool(Func<T> createFunc, int size) : base(createFunc, size) { }

    public override T getOne()
    {
        lock (this)
            return base.getOne();
    }

    public override void back(T? obj)
    {
        lock (this)
            base.back(obj);
    }
}
