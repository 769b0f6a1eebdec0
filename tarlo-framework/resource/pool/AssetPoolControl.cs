using Tarlo.Host;

namespace TarloEngine;

/// <summary>
/// Keeps scene objects that nobody shows for whoever needs the same kind next. What isn't asked for within a time is
/// destroyed, and its resource released.
/// </summary>
public static class AssetPoolControl
{
    private const int _maxTypes = 50, _defaultNum = 100, _firstNum = 200, _defaultTime = 120000, _second = 1000;

    private static AssetPool?[] _poolArr = [];
    private static readonly IntObjectMap<Func<SceneObject>> _customCreateFuncDic = new();

    /// <summary>Hidden; what rests lies beneath it.</summary>
    internal static SceneObject poolRoot { get; private set; } = null!;

    public static void init()
    {
        SceneObject root = TarloSetup.getRoot();
        poolRoot = root.find(TarloSetting.poolRootName) ?? new SceneObject(TarloSetting.poolRootName);
        poolRoot.setParent(root);
        poolRoot.active = false;
        _poolArr = new AssetPool?[_maxTypes];
        TimeDriver.instance.setInterval(_ => onSecond(), _second);
        registPool(AssetPoolType.Default, _firstNum, _defaultTime);
    }

    /// <param name="num">Above so many resting objects the oldest goes at once.</param>
    /// <param name="time">Milliseconds that one may rest.</param>
    public static void registPool(int type, int num = _defaultNum, int time = _defaultTime)
    {
        AssetPool pool = _poolArr[type] ??= new AssetPool();
        (pool.keepNum, pool.keepTime) = (num, time);
    }

    /// <summary>For objects that no file holds; their ids are −2 and below.</summary>
    public static void registCustomCreate(int id, Func<SceneObject> func) => _customCreateFuncDic.put(id, func);

    internal static SceneObject? createCustom(int id)
    {
        if (_customCreateFuncDic.get(id) is { } create)
            return create();
        Ctrl.errorLog("未注册自定义创建方法", id);
        return null;
    }

    private static AssetPool? getPool(int type)
    {
        AssetPool? pool = type >= 0 && type < _poolArr.Length ? _poolArr[type] : null;
        if (pool == null)
            Ctrl.warnLog("未注册AssetPoolType", type);
        return pool;
    }

    /// <summary>Takes a hold on a resource.</summary>
    public static void loadOne(int type, int id, Action overFunc) => getPool(type)?.getQueue(id).loadOne(overFunc);

    /// <summary>An object of a resource that is held already.</summary>
    public static SceneObject? getAsset(int type, int id) => getPool(type)?.findQueue(id)?.getAsset(false);

    public static SceneObject? getAssetAndIncrease(int type, int id) => getPool(type)?.getQueue(id).getAsset(true);

    public static SceneObject? getCustomAsset(int type, int id) => getPool(type)?.getQueue(id).getAsset(true);

    /// <summary>Gives a hold back, and the object with it.</summary>
    public static void unloadOne(int type, int id, SceneObject? obj) => getPool(type)?.findQueue(id)?.unloadOne(obj);

    public static void onSecond()
    {
        foreach (AssetPool? pool in _poolArr)
            pool?.releaseExpired();
    }
}
