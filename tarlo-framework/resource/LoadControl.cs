using Tarlo.Host;

namespace TarloEngine;

/// <summary>
/// Loads assets by name or id, and counts who uses them. Most lie in bundles, which may need others; a bundle stays open as
/// long as something of it is used. What nobody holds any more is kept for a while and then released.
/// </summary>
public static partial class LoadControl
{
    private const string _notReady = "LoadControl未就绪";

    /// <summary>Somebody waits for something that is on its way. What has failed is asked for again and again, and may never come.</summary>
    public static bool isLoading
    {
        get
        {
            int awaited = _loadingObjDic.size();
            for (int i = 0; i < _loaderNum; i++)
                if (_thisOnes[i] is { } pack && _loaders[i].failures > 0)
                    awaited -= pack.objs.Count(static request => !request.removed);
            return awaited > 0;
        }
    }

    private static int _frameIndex = -1;
    private static int _version;
    private static bool _ready;

    /// <summary>Rises when all references become void.</summary>
    public static int getVersion() => _version;

    public static void init()
    {
        forgetAll();
        _ready = TarloSetting.localLoadWithOutBundle;
        _checkResourceTime = TarloSetting.resourceKeepCheckDelay * 1000;
        initLoaders();
        _frameIndex = TimeDriver.instance.setFrame(onFrame);
        Machine.current.bundles.readTemplate = (name, bytes) => Tarlo.Toolkit.EffectFile.read(name, bytes);
    }

    public static void dispose()
    {
        if (_frameIndex == -1)
            return;
        TimeDriver.instance.clearFrame(_frameIndex);
        _frameIndex = -1;
    }

    private static void onFrame(int delay)
    {
        foreach (TarloLoader loader in _loaders)
            loader.onFrame(delay);
        runLoadOnce();
        // What was read at once needn't wait for the next frame.
        foreach (TarloLoader loader in _loaders)
            loader.onFrame(0);
        checkAnalysis();
        if ((_checkResourceTime -= delay) > 0)
            return;
        _checkResourceTime = TarloSetting.resourceKeepCheckDelay * 1000;
        checkResources();
    }

    // ---- loaded assets ----

    public static bool hasResource(int id) => _resourceDic.get(id)?.hasResource() == true;

    /// <summary>What was loaded under the id; null while it isn't there, and after a failed load.</summary>
    public static object? getResource(int id) => id < 1 ? null : _resourceDic.get(id)?.asset;
    public static object? getResource(string? name) => getResource(findID(name));

    public static Asset? getBundleAsset(int id) => getResource(id) as Asset;

    public static XML? getXML(int id) => getResource(id) switch
    {
        XML tree => tree,
        XmlAsset file => XML.readXMLByString(file.text),
        _ => null,
    };

    public static XML? getXML(string name) => getXML(findID(name));

    /// <summary>The bytes of a loaded file that is neither picture nor sound.</summary>
    public static byte[]? getBytes(int id) => getResource(id) is DataAsset file ? file.bytes : getResource(id) as byte[];

    /// <summary>A copy of a loaded scene object, such as an effect.</summary>
    public static SceneObject? getAsset(int id) => (getResource(id) as TemplateAsset)?.template.copy();
    public static SceneObject? getAsset(string name) => getAsset(findID(name));

    public static Texture? getSprite(int id) => getResource(id) as Texture;
    public static Texture? getSprite(string name) => getSprite(findID(name));
    public static Texture? getSprite2D(int id) => getSprite(id);

    public static T? getObjectByType<T>(int id) where T : class => (T?)getResource(id);
    public static T? getObjectByType<T>(string name) where T : class => (T?)getResource(name);

    /// <summary>The number of references that callers hold.</summary>
    public static int getRefCount(string name) => _resourceDic.get(findID(name))?.refCount ?? 0;

    private static int findID(string? name) => string.IsNullOrEmpty(name) ? -1 : _resourceNameToIDDic.getOrDefault(name, -1);
}
