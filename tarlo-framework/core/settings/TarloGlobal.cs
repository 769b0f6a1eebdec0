namespace TarloEngine;

/// <summary>Paths, file names, code-module names and stored-format versions shared by the whole program.</summary>
public static class TarloGlobal
{
    /// <summary>Folder of the packaged resources, relative to the application's data folder.</summary>
    public static string sourcePath = "/../../source";
    /// <summary>Resource folder below the player's data folder.</summary>
    public static string persistentSourcePath = "/source";
    /// <summary>Root of the content server; taken from the launcher's settings.</summary>
    public static string cdnSourcePath = "/../../cdnSource";
    /// <summary>Analytics address; taken from the launcher's settings.</summary>
    public static string biUrlPath = "";
    /// <summary>Address of the time service. Empty until the settings name one, so that nobody is asked.</summary>
    public static string timeUrlPath = "";
    /// <summary>That service is the game's own and has no other clock than this machine's.</summary>
    public static bool isTimeOwn;

    public static string bundleInfoPath = "bundleInfo.bin";
    public static string versionInfoPath = "versionInfo.bin";
    public static string clientVersionPath = "clientVersion.bin";
    public static string configPath = "config.bin";
    public static string configDirPath = "config";
    public static string configForEditorPath = "configForEditor.bin";
    /// <summary>The programs; a game may ship none.</summary>
    public static string triggersPath = "triggers.bin";
    public static string settingPath = "setting.json";
    public static string serverListPath = "serverList.xml";
    public static string hotFixDllPathExName = "patch.bytes";

    public static string mainAssemblyName = "tarlo-game";
    public static string systemAssemblyName = "tarlo-system";
    public static string dataAssemblyName = "tarlo-data";
    public static string battleAssemblyName = "tarlo-battle";
    public static string pluginAssemblyName = "tarlo-plugin";
    /// <summary>The code modules in the order in which their patches are looked for.</summary>
    public static string[] assemblyArr = [mainAssemblyName, dataAssemblyName, systemAssemblyName, battleAssemblyName, pluginAssemblyName];
    public static string systemNamespace = "tarloSystem";

    /// <summary>Head of resource paths in the source folder.</summary>
    public static string sourceHeadU = "Assets/source/";
    /// <summary>The same head as bundles name their resources.</summary>
    public static string sourceHeadL = "assets/source/";

    public static int bundleInfoVersion = 1;
    public static int versionInfoVersion = 1;
    public static int configVersion = 1;
    public static int playerSaveVersion = 1;
    public static int localSaveVersion = 1;
    public static int loginDataVersion = 1;
    public static string unitLayer = "unitLayer";

    /// <summary>Makes sure that the values above exist.</summary>
    public static void init() { }
}
