/*
 * Lends out pooled objects by key and takes them back. getOne stamps the key on the object and
 * back finds the pool by that stamp, so the key must stay unchanged while the object is in use.
 * Pools have to be registered first; the subclasses build the keys and pools for their kind of
 * effect and cast what comes out.
 */
namespace Battle;

/// <summary>Pools by their names.</summary>
public class PoolContainer
{
    private readonly SMap<string, AssetsObjectPool> _poolDict = new(32);

    public void registPool(string key, AssetsObjectPool pool) => _poolDict.put(key, pool);

    public bool hasPool(string key) => _poolDict.contains(key);

    public void unRegistPool(string key) => _poolDict.remove(key)?.dispose();

    public IAssetsPoolObject? getOne(string key)
    {
        // Null both for an unknown key, which findPool logs, and for a pool that yields nothing.
        if (findPool(key)?.getOne() is not { } obj)
            return null;
        obj.key = key;
        return obj;
    }

    public void back(IAssetsPoolObject obj) => findPool(obj.key)?.back(obj);

    private AssetsObjectPool? findPool(string key)
    {
        AssetsObjectPool? pool = _poolDict.get(key);
        if (pool == null)
            Ctrl.errorLog("[PoolContainer.getOne] 找不到指定pool对象:" + key);
        return pool;
    }

    public void dispose()
    {
        foreach (AssetsObjectPool pool in _poolDict)
            pool.dispose();
        _poolDict.clear();
    }
}

/// <summary>Particle effects by their paths.</summary>
public sealed class EffectPoolContainer : PoolContainer
{
    /// <param name="resID">A resource that is loaded before the first effect plays.</param>
    public void registEffectPool(string effectPath, int resID) => registPool(effectPath, new EffectAssetsObjectPool(resID));

    public EffectAssetsObject? playEffect(string key) => getOne(key) as EffectAssetsObject;
}

/// <summary>Items of UI packages by package and name.</summary>
public sealed class EffectFGUIPoolContainer : PoolContainer
{
    /// <summary>
    /// playEffect joins the names in the same way, so both must change together: "ui" and "hit"
    /// give "ui_hit".
    /// </summary>
    public void registEffectPool(string pkgName, string resName) => registPool(pkgName + "_" + resName, new EffectFGUIItemObjectPool(pkgName, resName));

    public T? playEffect<T>(string pkgName, string resName) where T : class, IAssetsPoolObject => (T?)getOne(pkgName + "_" + resName);
}
