using Tarlo.Toolkit;

namespace Battle;

/// <summary>Objects of one kind. What it doesn't keep is destroyed.</summary>
public class AssetsObjectPool : ObjectPool<IAssetsPoolObject>
{
    /// <param name="createFunc">Null when the object can't be made; it has been logged then.</param>
    public AssetsObjectPool(Func<IAssetsPoolObject?> createFunc) : base(createFunc!) => setReleaseFunc(static obj => obj.destroy());

    public new IAssetsPoolObject? getOne()
    {
        IAssetsPoolObject? obj = base.getOne();
        obj?.onUse(this);
        return obj;
    }

    /// <summary>Destroys what rests here, and later whatever still plays.</summary>
    public void dispose()
    {
        clear();
        setEnable(false);
    }
}

/// <summary>Particle effects of one loaded resource.</summary>
public sealed class EffectAssetsObjectPool(int resID) : AssetsObjectPool(() => createObject(resID))
{
    private static EffectAssetsObject? createObject(int resID)
    {
        if (LoadControl.getAsset(resID) is { } effect)
            return effect.get<EffectAssetsObject>() ?? effect.add<EffectAssetsObject>();
        Ctrl.errorLog("[AssetsObjectPool.createObject] 生成对象失败，找不到已经加载好的资源 resID:" + resID);
        return null;
    }
}

/// <summary>Items of a UI package; what lies in the pool is their logic.</summary>
public sealed class EffectFGUIItemObjectPool(string pkgName, string resName) : AssetsObjectPool(() => createObject(pkgName, resName))
{
    private static IAssetsPoolObject? createObject(string pkgName, string resName)
    {
        if (UIFactory.create(pkgName, resName) is BaseModel { logic: IAssetsPoolObject item })
            return item;
        Ctrl.errorLog("[AssetsObjectPool.createObject] 找不到池对象组件 resID:" + pkgName + "/" + resName);
        return null;
    }
}
