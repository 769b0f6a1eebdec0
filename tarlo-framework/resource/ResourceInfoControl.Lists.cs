namespace TarloEngine;

// The version lists: the player's own, and the one in the package.
public static partial class ResourceInfoControl
{
    private const int _sourceVersion = int.MaxValue;

    private static readonly BytesWriteStream _versionStream = new();
    private static TarloLoader _loader = new();
    private static string _persistentVersionPath = "";
    private static VersionSaveData? _saveLocalVersionData;
    private static VersionSaveData? _packVersionData;
    private static bool _versionModified;
    private static Action? _overCall;

    /// <summary>The list that is in force; null before it has been loaded.</summary>
    public static VersionSaveData? getVersion() => _saveLocalVersionData;

    public static ResourceSaveData? getResourceSaveData(string name) => _saveLocalVersionData?.resourceDic.get(name);

    public static bool isHaveResource(string name) => getResourceSaveData(name) != null;

    /// <summary>The list must be written.</summary>
    public static void versionModified() => _versionModified = true;

    /// <summary>The path of a file's present copy; empty when there is none.</summary>
    public static string getResourceSavePath(string name)
    {
        switch (getResourceSaveData(name)?.state)
        {
            case ResourceSaveStateType.Downloaded: return getPersistentPath(name, false);
            case ResourceSaveStateType.StreamingAssetsReady: return getStreamingAssetsPath(name, false);
            case null: Ctrl.errorLog("不该找不到资源数据", name); return "";
            default: Ctrl.errorLog("资源数据保存类型不对", name); return "";
        }
    }

    /// <summary>Loads the player's list and brings it in line with the package's.</summary>
    public static void loadVersion(Action overFunc, Action failFunc)
    {
        if (_saveLocalVersionData != null)
        {
            overFunc();
            return;
        }
        _overCall = overFunc;
        _saveLocalVersionData = VersionSaveData.read(FileUtils.readFileForBytesReadStreamSafe(_persistentVersionPath));
        tell(_persistentVersionPath, "本地版本列表", _saveLocalVersionData != null);
        if (_saveLocalVersionData != null && !TarloSetting.isRelease)
            makeVersionFirst();
        if (TarloSetting.isRelease || !TarloSetting.localLoadWithOutBundle)
        {
            _loader.setCompleteCall(loadPackVersionOver);
            _loader.setIoErrorCall(failFunc);
            _loader.loadStreamingAsset(TarloGlobal.versionInfoPath);
            return;
        }
        _saveLocalVersionData ??= new VersionSaveData { appVersion = _sourceVersion, resourceVersion = _sourceVersion, version = "1.01" };
        takeOverCall();
    }

    private static void takeOverCall()
    {
        Action? over = _overCall;
        _overCall = null;
        over?.Invoke();
    }

    private static void loadPackVersionOver()
    {
        _packVersionData = VersionSaveData.read(_loader.getBytesRead());
        _loader.unload();
        tell("包内版本列表", _packVersionData != null);
        if (_packVersionData == null)
        {
            TarloSetup.exit("没有可用的versionInfo数据,请重新打包");
            return;
        }
        if (_saveLocalVersionData?.appVersion == _packVersionData.appVersion)
            takePackage(_packVersionData);
        else
        {
            // Another application over old data.
            _saveLocalVersionData = _packVersionData;
            makeVersionFirst();
        }
        takeOverCall();
    }

    private static void takePackage(VersionSaveData package)
    {
        if (package.resourceVersion <= _saveLocalVersionData!.resourceVersion && package.isRelease)
        {
            if (TarloSetting.needAlwaysCheckResourceExists)
                checkResourceExists();
        }
        else if (!TarloSetting.isRelease && TarloSetting.needDebugResourceVersion)
        {
            // The developer plays with the stored files.
        }
        else if (TarloSetting.newPackNeedCover)
        {
            _saveLocalVersionData = package;
            deleteAllPackageCache();
            makeVersionFirst();
        }
        else
        {
            mergeVersion(package);
            checkResourceExists();
        }
    }

    /// <summary>The package ships this very version of a file.</summary>
    public static bool isInPackage(ResourceSaveData file) =>
        _packVersionData?.resourceDic.get(file.name) is { saveType: ResourceSaveType.InStreamingAsset } own && own.version == file.version;

    /// <summary>
    /// The content server is silent, and files of a newer list are missing: the package's own list is in force again, and with
    /// it the game can begin. The update comes when the server does.
    /// </summary>
    public static void returnToPackage()
    {
        if (_packVersionData == null)
            return;
        _saveLocalVersionData = _packVersionData;
        makeVersionFirst();
    }

    /// <summary>What the package ships is there, unless a newer copy was downloaded.</summary>
    public static void makeVersionFirst()
    {
        foreach (ResourceSaveData file in _saveLocalVersionData!.resourceDic)
            if (file.saveType == ResourceSaveType.InStreamingAsset && file.state != ResourceSaveStateType.Downloaded)
                file.state = ResourceSaveStateType.StreamingAssetsReady;
        _versionModified = true;
    }

    /// <summary>A newer list takes the place of the one in force. Stored copies that are still right stay, the others are deleted.</summary>
    public static void mergeVersion(VersionSaveData data)
    {
        VersionSaveData local = _saveLocalVersionData!;
        tell("合并版本列表", local.resourceVersion, data.resourceVersion);
        foreach (ResourceSaveData file in data.resourceDic)
        {
            if (local.resourceDic.get(file.name) is { } old)
            {
                old.dided = true;
                if (old.version < file.version || !data.isRelease)
                {
                    tell("更新", file.name, old.version, file.version);
                    deleteCacheResoruce(old.name);
                }
                else if (old.state == ResourceSaveStateType.Downloaded)
                    file.state = ResourceSaveStateType.Downloaded;
            }
            if (file.saveType == ResourceSaveType.InStreamingAsset && _packVersionData?.resourceDic.get(file.name)?.version == file.version)
                file.state = ResourceSaveStateType.StreamingAssetsReady;
        }
        foreach (ResourceSaveData old in local.resourceDic)
        {
            if (!old.dided)
            {
                tell("移除", old.name);
                deleteCacheResoruce(old.name);
            }
            old.dided = false;
        }
        _saveLocalVersionData = data;
        _versionModified = true;
    }

    /// <summary>Files that somebody has deleted are fetched again.</summary>
    public static void checkResourceExists()
    {
        foreach (ResourceSaveData file in _saveLocalVersionData!.resourceDic)
            if (file.state == ResourceSaveStateType.Downloaded && !FileUtils.fileExists(getPersistentPath(file.name, false)))
                file.state = ResourceSaveStateType.None;
    }

    public static bool deleteCacheResoruce(string name) => FileUtils.deleteFile(getPersistentPath(name, false));

    public static void deleteAllCache()
    {
        foreach (ResourceSaveData file in _saveLocalVersionData!.resourceDic)
            deleteCacheResoruce(file.name);
    }

    public static void deleteAllPackageCache()
    {
        foreach (ResourceSaveData file in _saveLocalVersionData!.resourceDic)
            if (ResourceSaveType.isStreamingAsset(file.saveType))
                deleteCacheResoruce(file.name);
    }

    /// <summary>Writes the list if it has changed.</summary>
    public static void saveVersion()
    {
        if (!_versionModified)
            return;
        _versionModified = false;
        if (TarloSetting.debugJumpResourceVersion || _saveLocalVersionData == null)
            return;
        _saveLocalVersionData.write(_versionStream);
        FileUtils.writeFileForBytesWriteStreamSafe(_persistentVersionPath, _versionStream);
        tell("写入版本列表", _persistentVersionPath);
        _versionStream.clear();
    }
}
