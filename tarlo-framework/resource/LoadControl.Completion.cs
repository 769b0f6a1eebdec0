using System.Xml;
using Tarlo.Host;

namespace TarloEngine;

// A file has been read: what it holds goes to whoever asked.
public static partial class LoadControl
{
    private static void oneComplete(LoadPackObj pack, TarloLoader loader)
    {
        _loadedMarkDic.add(pack.id);
        if (loader.getBundle() is not { } bundle)
        {
            setAsset(pack.id, readSingle(pack.id, loader));
            completeOnePack(pack, true);
            return;
        }
        setAsset(pack.id, bundle);
        if (TarloSetting.bundleAnalysisAll)
        {
            analysisBundle(pack.id);
            completeOnePack(pack, true);
            return;
        }
        foreach (LoadOneObj request in pack.objs)
            if (request.removed)
                _objPool.back(request);
            else if (request.id == pack.id)
            {
                completeOneObj(request, true);
                _objPool.back(request);
            }
            else
                startAsset(request, bundle);
        pack.objs.clear();
    }

    /// <summary>A resource that is a file of its own.</summary>
    private static object? readSingle(int id, TarloLoader loader)
    {
        ResourceInfoData info = getResourceInfoByID(id)!;
        byte[] bytes = loader.getBytes() ?? [];
        try
        {
            return info.type switch
            {
                ResourceType.XML => loader.getXML(),
                ResourceType.Bin => bytes,
                ResourceType.Texture2D => new Texture(info.name, bytes),
                ResourceType.Prefab => new TemplateAsset(info.name, Machine.current.bundles.readTemplate(info.name, bytes)),
                _ => FileUtils.getFileExName(info.name) switch
                {
                    "mp3" or "ogg" => new SoundClip(info.name, bytes),
                    "ttf" or "otf" => new FontAsset(info.name, bytes),
                    _ => new DataAsset(info.name, bytes),
                },
            };
        }
        catch (Exception e) when (e is IOException or InvalidDataException or XmlException)
        {
            Ctrl.errorLog("资源读取失败:" + info.name + " " + e.Message);
            return null;
        }
    }

    /// <summary>Drops every load and every resource. All references become void.</summary>
    public static void clearAllResource()
    {
        for (int i = 0; i < _loaderNum; i++)
            if (_thisOnes[i] != null)
                toLoadOver(i, LoadOver_Stop);
        foreach (LoadPackObj pack in _waitLoadPackDic.getValueList())
            callOff(pack);
        foreach (LoadOneObj request in _loadingObjDic.getValueList())
            completeOneObj(request, false);
        foreach (ResourceNodeData node in _resourceDic.getValueList())
            toDeleteNode(node);
        forgetAll();
        _version++;
        _ready = TarloSetting.localLoadWithOutBundle;
    }

    private static void forgetAll()
    {
        _resourceDic.clear();
        _loadingObjDic.clear();
        _loadCompleteCallDic.clear();
        _analysisDic.clear();
        _waitLoadPackDic.clear();
        _loadingPackDic.clear();
        _loadedMarkDic.clear();
        Array.Clear(_thisOnes);
        Array.Clear(_waitLoadPackLists);
        _loadingFulls = _loadPriorityStart = _infoIndex = 0;
    }
}
