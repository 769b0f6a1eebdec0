using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloEngine;

/// <summary>
/// Loads UI packages with what they need, counts who uses them, and supplies their pictures and sounds.
/// A package is counted once for each way that leads to it, and given back as often.
/// </summary>
public static class FGUIResLoader
{
    public static bool showLog;

    private static readonly StringIntMap _refCountDict = new(20);

    /// <summary>The path by which each picture and sound was loaded: it is released by that, not by one guessed from its name.</summary>
    private static readonly Dictionary<Asset, string> _assetPaths = [];

    // ---- packages ----

    /// <summary>Loads a view's package; the callback tells whether all of it is there.</summary>
    public static void loadLogicPackage(BaseLogic logic, Action<bool> overFunc) => loadPackageRes(logic.getPackageName(), overFunc);

    public static void loadPackageRes(string name, Action<bool> overFunc) => onAsyncLoadPackage(name, overFunc, new SList<string>(5), []);

    public static void releaseLogicPackage(BaseLogic logic) => doReleaseLogicPackage(logic.getPackageName());

    public static void unLoadPackageRes(string name) => doReleaseLogicPackage(name);

    public static string getResName(string logicPackageName) => "automatic_fgui/" + logicPackageName + "_fui.bytes";

    /// <summary>The number of references on a package.</summary>
    public static int getRefCount(string name) => _refCountDict.get(name);

    /// <param name="list">The names still to visit, the next one at the end.</param>
    /// <param name="counted">What this load has counted so far: a failure returns exactly that.</param>
    private static void onAsyncLoadPackage(string? name, Action<bool> overFunc, SList<string> list, List<string> counted)
    {
        if (string.IsNullOrEmpty(name))
        {
            if (list.isEmpty())
            {
                overFunc(true);
                return;
            }
            name = list.pop()!;
        }
        string path = getResName(name);
        LoadControl.loadOne(path, () =>
        {
            if (add(name, path) is not { } package)
            {
                Ctrl.errorLog("加载logic资源失败：" + name);
                LoadControl.unloadOne(path);
                counted.ForEach(one => subRefCount(one));
                overFunc(false);
                return;
            }
            addRefCount(name);
            counted.Add(name);
            foreach (string needed in package.dependencies)
                list.add(needed);
            onAsyncLoadPackage(null, overFunc, list, counted);
        });
    }

    /// <summary>The package in the toolkit's registry; null when its file is missing or damaged.</summary>
    private static UIPackage? add(string name, string path)
    {
        if (UIPackage.find(name) is { } known)
            return known;
        if (LoadControl.getResource(path) is not DataAsset file)
            return null;
        try
        {
            UIPackage package = UIPackage.add(file.bytes, asyncLoadFGUIResource);
            if (package.name == name)
                return package;
            UIPackage.remove(package.name);
        }
        catch (InvalidDataException e)
        {
            Ctrl.errorLog(e);
        }
        return null;
    }

    public static int addRefCount(string name)
    {
        int count = _refCountDict.get(name) + 1;
        _refCountDict.put(name, count);
        if (showLog)
            Ctrl.log("[FGUIResLoader] 包 [" + name + "] 增加引用计数后 :" + count);
        return count;
    }

    public static int subRefCount(string name)
    {
        if (!_refCountDict.contains(name))
        {
            Ctrl.errorLog("[FGUIResLoader] 不改出现，不存在 " + name);
            return 0;
        }
        int count = _refCountDict.get(name);
        if (count < 1)
            Ctrl.errorLog("不该出现，引用计数为0");
        if (--count < 1)
        {
            UIPackage.remove(name);
            _refCountDict.remove(name);
            if (showLog)
                Ctrl.log("[FGUIResLoader] 包 [" + name + "] 引用计数为0 完全释放!");
            return 0;
        }
        _refCountDict.put(name, count);
        if (showLog)
            Ctrl.log("[FGUIResLoader] 包 [" + name + "] 引用计数剩余 :" + count);
        return count;
    }

    private static void doReleaseLogicPackage(string name)
    {
        if (string.IsNullOrEmpty(name))
            return;
        if (UIPackage.find(name) is not { } package)
        {
            if (showLog)
                Ctrl.warnLog("[FGUIResLoader.releaseLogicPackage] 释放失败，没有缓存 " + name + " logic的model加载失败，或者加载中被释放！");
            return;
        }
        foreach (string needed in package.dependencies)
            doReleaseLogicPackage(needed);
        subRefCount(name);
    }

    // ---- pictures and sounds ----

    /// <summary>Answers the toolkit's first need of a picture or sound.</summary>
    public static void asyncLoadFGUIResource(string name, string extension, Type type, PackageItem item)
    {
        string? path = extension switch
        {
            ".mp3" => getSoundPath(item),
            ".png" => "automatic_fgui_texture/" + item.owner.name + "/" + item.owner.name + "_" + item.file,
            _ => null,
        };
        if (path == null)
        {
            Ctrl.errorLog("[FGUIResLoader.asyncLoadFGUIResource] 不支持的加载资源格式 extension: " + extension + " name: " + name);
            return;
        }
        LoadControl.loadOne(path, () =>
        {
            if (item.isDestroyed || LoadControl.getResource(path) is not Asset asset)
            {
                LoadControl.unloadOne(path);
                return;
            }
            _assetPaths[asset] = path;
            item.setAsset(asset);
        });
    }

    public static void releaseNTexture(Texture texture) => release(texture);

    public static void releaseNAudioClip(SoundClip audio) => release(audio);

    private static void release(Asset asset)
    {
        if (_assetPaths.Remove(asset, out string? path))
            LoadControl.unloadOne(path);
        else
            // The start panel reads its own files.
            asset.release();
    }

    private static string getSoundPath(PackageItem item) => "automatic_fgui_sound/" + item.owner.name + "_" + item.file;

    /// <summary>Plays a sound resource at a share of the sound volume; set by the audio service.</summary>
    public static Action<string, float>? soundPlayer;

    internal static void playSound(PackageItem item) => soundPlayer?.Invoke(getSoundPath(item), 1);

    /// <summary>Forgets all counts, as for a new machine.</summary>
    public static void reset()
    {
        _refCountDict.clear();
        _assetPaths.Clear();
        UIPackage.removeAll();
    }
}
