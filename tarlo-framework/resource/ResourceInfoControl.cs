using Tarlo.Host;

namespace TarloEngine;

/// <summary>
/// Where resources lie. For now all of them lie in the package; the version list with downloaded files and updates comes behind the same calls.
/// </summary>
public static class ResourceInfoControl
{
    public static void setIsCommonResourceFunc(Func<string, bool> func) { }

    public static void loadVersion(Action overFunc, Action failFunc) => overFunc();
    public static VersionSaveData? getVersion() => null;
    public static bool isHaveResource(string name) => false;
    public static bool isVersionDataReady() => false;
    public static void loadCDNVersion(int resourceVersion, Action<VersionSaveData?> callFunc) => callFunc(null);
    public static void countNewVersionSize(VersionSaveData data, VersionReData re) { }
    public static void mergeVersion(VersionSaveData data) { }
    public static int preDownLoad() => 0;
    public static void doDownload(Action overFunc) => overFunc();
    public static int getNeedLoadSize() => 0;
    public static int getCurrentLoadSize() => 0;
    public static void loadBundleInfo(Action overCall) => overCall();

    public static string getStreamingAssetsPath(string url, bool forWWW) => (forWWW ? "file:///" : "") + Machine.current.folders.package + "/" + url;

    public static string getCDNResourcePath(string url, int resourceVersion) =>
        TarloGlobal.cdnSourcePath + "/" + LocalSetting.channel + "/" + SystemControl.os + (resourceVersion == -1 ? "" : "/resource_" + resourceVersion) + "/" + url;

    public static string getAppPath(int appVersion) =>
        TarloGlobal.cdnSourcePath + "/" + LocalSetting.channel + "/" + SystemControl.os + "/app_" + appVersion + "/" + TarloSetting.gameName + ".tar.gz";
}

public class VersionSaveData
{
    public int appVersion;
    public int resourceVersion;
    public string version = "";
}

/// <summary>What an update would cost.</summary>
public class VersionReData
{
    /// <summary>Bytes to download.</summary>
    public int size;
    public bool isOnlyConfig;
}
