using Tarlo.Host;

namespace TarloEngine;

// The version lists: the player's own, and the one in the package.
public static partial class ResourceInfoControl
{
    private const int _sourceVersion = int.MaxValue;
    private const string _badPackage = "游戏文件已损坏，请重新安装游戏";

    private static readonly BytesWriteStream _versionStream = new();
    private static TarloLoader _loader = new();
    private static KeptFile? _versionFile, _digestFile;
    /// <summary>What the file of digests holds.</summary>
    private static FileDigests _storedDigests = FileDigests.none;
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
        _saveLocalVersionData = readStoredVersion();
        tell(_versionFile!.path, "本地版本列表", _saveLocalVersionData != null);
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

    private static VersionSaveData? readStoredVersion()
    {
        _versionFile!.read(out byte[] list);
        if (VersionSaveData.read(new BytesReadStream(list)) is not { } data)
            return null;
        _digestFile!.read(out byte[] text);
        data.digests = _storedDigests = FileDigests.read(text) ?? FileDigests.none;
        return data;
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
            Ctrl.errorLog("没有可用的versionInfo数据,请重新打包");
            LauncherDialog.showEnd(_badPackage);
            return;
        }
        _packVersionData.digests = FileDigests.read(FileUtils.readFileForBytes(getStreamingAssetsPath(FileDigests.LIST, false)) ?? []) ?? FileDigests.none;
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
        if (isOlder(package, _saveLocalVersionData!))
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

    /// <summary>The player's list goes on. With the same number, the package may still be another one than at the last start.</summary>
    private static bool isOlder(VersionSaveData package, VersionSaveData local) => package.isRelease && local.isRelease
        && (package.resourceVersion < local.resourceVersion
            || package.resourceVersion == local.resourceVersion && package.digests.text.AsSpan().SequenceEqual(local.digests.text));

    /// <summary>The package ships this very version of a file of the list in force.</summary>
    public static bool isInPackage(ResourceSaveData file) => isInPackage(file, _saveLocalVersionData!.digests);

    private static bool isInPackage(ResourceSaveData file, FileDigests digests)
    {
        if (_packVersionData?.resourceDic.get(file.name) is not { saveType: ResourceSaveType.InStreamingAsset } own)
            return false;
        // A game that was made between two publications shares their numbers, but not all files.
        return digests.knows(file.name) && _packVersionData.digests.knows(file.name) ? digests.isSame(file.name, _packVersionData.digests) : own.version == file.version;
    }

    /// <summary>Some of the files in force came after the package.</summary>
    public static bool hasUpdate()
    {
        foreach (ResourceSaveData file in _saveLocalVersionData?.resourceDic ?? new())
            if (file.state == ResourceSaveStateType.Downloaded)
                return true;
        return false;
    }

    /// <summary>The package alone holds all that must be there before play.</summary>
    public static bool hasWholePackage()
    {
        foreach (ResourceSaveData file in _packVersionData?.resourceDic ?? new())
            if (file.saveType == ResourceSaveType.InPersistentAsset)
                return false;
        return _packVersionData != null;
    }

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
            ResourceSaveData? old = local.resourceDic.get(file.name);
            if (old != null)
                old.dided = true;
            bool isSame = old != null && old.version >= file.version && data.isRelease;
            if (isSame ? old!.state == ResourceSaveStateType.Downloaded : data.isRelease && isStored(data, file.name))
                file.state = ResourceSaveStateType.Downloaded;
            else if (old != null && !isSame)
            {
                tell("更新", file.name, old.version, file.version);
                deleteCacheResoruce(old.name);
            }
            if (file.saveType == ResourceSaveType.InStreamingAsset && isInPackage(file, data.digests))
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

    /// <summary>An earlier update that didn't come to its end has brought this very file.</summary>
    private static bool isStored(VersionSaveData data, string name) =>
        data.digests.knows(name) && FileUtils.readFileForBytes(getPersistentPath(name, false)) is { } bytes && data.digests.isWhole(name, bytes);

    /// <summary>These bytes are what was published under a name of the list in force. Without digests nobody knows better.</summary>
    public static bool isAsPublished(string name, byte[] bytes) => _saveLocalVersionData?.digests.allows(name, bytes) != false;

    /// <summary>Where a file of the list in force is kept while it is fetched; null where nobody could tell a wrong beginning.</summary>
    public static PartialFile? getPartialFile(string name) =>
        _saveLocalVersionData?.digests.getDigest(name) is { } digest ? new PartialFile(getPersistentPath(name, false), digest) : null;

    /// <summary>Stored files that somebody has deleted or damaged are fetched again, and those that another package doesn't ship any more.</summary>
    public static void checkResourceExists() => Parallel.ForEach(_saveLocalVersionData!.resourceDic.getValueList(), file =>
    {
        if (file.state == ResourceSaveStateType.Downloaded
            ? FileUtils.readFileForBytes(getPersistentPath(file.name, false)) is not { } bytes || !isAsPublished(file.name, bytes)
            : file.state == ResourceSaveStateType.StreamingAssetsReady && !isInPackage(file))
            file.state = ResourceSaveStateType.None;
    });

    public static bool deleteCacheResoruce(string name)
    {
        try
        {
            return FileUtils.deleteFile(getPersistentPath(name, false));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Somebody else has it open: the next download writes over it.
            Ctrl.warnLog("[ResourceInfoControl] " + e.Message);
            return false;
        }
    }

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
        if (_saveLocalVersionData.digests != _storedDigests)
        {
            _storedDigests = _saveLocalVersionData.digests;
            keep(_digestFile!, _storedDigests.text);
        }
        _saveLocalVersionData.write(_versionStream);
        keep(_versionFile!, _versionStream.getBuf().AsSpan(0, _versionStream.length()));
        _versionStream.clear();
    }

    private static void keep(KeptFile file, ReadOnlySpan<byte> bytes)
    {
        if (file.write(bytes, out string error) != FileState.Done)
            Ctrl.errorLog("[ResourceInfoControl] 写入失败 " + file.path + " " + error);
        tell("写入版本列表", file.path);
    }
}
