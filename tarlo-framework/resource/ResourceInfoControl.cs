/*
 * Builds the path or address of a file for each place it can lie, and runs the life of the whole
 * class. The init method must come before loadVersion, because it reads the machine's folders and
 * creates the two kept files and the loaders that the lists and the downloads use. From then on
 * each frame writes the version list if it was marked as changed, then moves the running
 * downloads. The dispose method takes the frame callback away and writes what is left.
 */
using Tarlo.Host;

namespace TarloEngine;

/// <summary>Knows where each file of the game lies: in the package, with the player's data, or on the content server.</summary>
public static partial class ResourceInfoControl
{
    private const int StreamingAssetsPath = 1, PersistentPath = 2, TemporaryCachePath = 3;
    private const string _resourceFolder = "/resource";
    private const string _common = "common/";

    /// <summary>Logs more of what is done.</summary>
    public static bool isDebug;

    private static string _dataPath = "", _streamingAssetsPath = "", _persistentDataPath = "", _temporaryCachePath = "";
    private static Func<string, bool>? _isCommonResourceFunc;
    /// <summary>
    /// −1 while no frame callback is registered, which makes a dispose without init, or a second
    /// one, do nothing.
    /// </summary>
    private static int _frameIndex = -1;

    /// <summary>Reads the machine's folders.</summary>
    public static void initBase()
    {
        Folders folders = Machine.current.folders;
        (_dataPath, _streamingAssetsPath, _persistentDataPath, _temporaryCachePath) = (folders.application, folders.package, folders.data, folders.temporary);
        tell(_dataPath, _streamingAssetsPath, _persistentDataPath, _temporaryCachePath);
    }

    private static void tell(params object?[] args)
    {
        if (isDebug)
            Ctrl.print(["[ResourceInfoControl]", .. args]);
    }

    public static void init()
    {
        // Comes first, since the two kept files below are given paths built from these folders.
        initBase();
        // Each kept file gets a test that passes only for bytes its own reader can parse.
        _versionFile = new KeptFile(getPersistentPath(TarloGlobal.versionInfoPath, false), bytes => VersionSaveData.read(new BytesReadStream(bytes)) != null);
        _digestFile = new KeptFile(getPersistentPath(FileDigests.LIST, false), text => FileDigests.read(text) != null);
        // With no list in force, loadVersion reads again instead of answering at once.
        _saveLocalVersionData = _packVersionData = null;
        _versionModified = false;
        _loader = new TarloLoader();
        initLoaders();
        _frameIndex = TimeDriver.instance.setFrame(onFrame);
    }

    private static void onFrame(int delay)
    {
        // Changes only set a flag, so several files finished within one frame cost one write.
        saveVersion();
        refreshProgress(delay);
    }

    public static void dispose()
    {
        if (_frameIndex == -1)
            return;
        TimeDriver.instance.clearFrame(_frameIndex);
        _frameIndex = -1;
        // No frame follows any more, so a change marked since the last one would otherwise be
        // lost.
        saveVersion();
    }

    /// <summary>Tells which files of a development run are the same for every channel and platform.</summary>
    public static void setIsCommonResourceFunc(Func<string, bool> func) => _isCommonResourceFunc = func;

    // ---- paths ----

    public static string getStreamingAssetsPath(string url, bool forWWW) => toGetPath(StreamingAssetsPath, url, forWWW);
    public static string getPersistentPath(string url, bool forWWW) => toGetPath(PersistentPath, url, forWWW);
    public static string getTemporaryCachePath(string url, bool forWWW) => toGetPath(TemporaryCachePath, url, forWWW);

    private static string toGetPath(int kind, string url, bool forWWW)
    {
        // The loader wants this form for a Transfer and plain paths for bundles; its toIoError
        // also recognises local files by this head.
        string head = forWWW ? "file:///" : "";
        // A development run reads what the packer has written, by channel and platform.
        if (kind == StreamingAssetsPath && Machine.current.facts.isDevelopment)
            return head + _dataPath + TarloGlobal.sourcePath + "/" + (_isCommonResourceFunc?.Invoke(url) == true ? _common : LocalSetting.channel + "/" + getPlatformName() + "/") + url;
        // With the data folder /d, the persistent path of a/b.bin is /d/resource/a/b.bin; the
        // package path gets no /resource.
        return head + kind switch
        {
            StreamingAssetsPath => _streamingAssetsPath,
            PersistentPath => _persistentDataPath + _resourceFolder,
            TemporaryCachePath => _temporaryCachePath + _resourceFolder,
            _ => _resourceFolder,
        } + "/" + url;
    }

    /// <param name="resourceVersion">−1 for files that belong to no version.</param>
    public static string getCDNResourcePath(string url, int resourceVersion) =>
        getServerFolder() + (resourceVersion == -1 ? "" : "/resource_" + resourceVersion) + "/" + url;

    /// <summary>Where an application can be downloaded.</summary>
    public static string getAppPath(int appVersion) => getServerFolder() + "/app_" + appVersion + "/" + TarloSetting.gameName + "." + getAppExName();

    /// <summary>
    /// Version 12 of x.bin then lies at this folder plus /resource_12/x.bin.
    /// </summary>
    private static string getServerFolder() => TarloGlobal.cdnSourcePath + "/" + LocalSetting.channel + "/" + getPlatformName();

    public static string getPlatformName() => Machine.current.facts.platformName;

    public static string getAppExName() => Machine.current.facts.platform switch
    {
        PlatformId.MacOS => "dmg",
        PlatformId.Windows => "exe",
        PlatformId.Android => "apk",
        _ => "tar.gz",
    };
}
