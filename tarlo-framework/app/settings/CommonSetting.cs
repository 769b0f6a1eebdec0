namespace TarloEngine;

/// <summary>Switches and sizes that framework and game share.</summary>
public static class CommonSetting
{
    // ---- read by the game ----

    /// <summary>Keep the in-game log viewer.</summary>
    public static bool useReporter = false;
    /// <summary>Offer the GM command panel.</summary>
    public static bool useDebug = false;
    /// <summary>Small preferences go to the machine's own store instead of the local save.</summary>
    public static bool localSaveUsePlayerPrefs = false;
    public static bool needTriggerLog = false;
    /// <summary>Milliseconds between two saves of the player.</summary>
    public static int offlineSaveDelay = 2000;
    public static int triggerFunctionMax = 2000;
    /// <summary>A written configuration carries the version of its hot-fix.</summary>
    public static bool clientNeedHotfix = false;
    public static bool triggerUsePool = true;
    /// <summary>Configuration files are compressed.</summary>
    public static bool configNeedCompress = true;
    /// <summary>The language that is shown: 1 simplified Chinese, 2 English, 3 traditional Chinese.</summary>
    public static int languageType = 1;
    public static bool useMultiLanguage = true;
    /// <summary>The player is saved on this device.</summary>
    public static bool useOfflineGame = true;
    public static bool isSingleGame = true;
    public static int areaRegistMax = 100000000;
    public static int areaMax = 10000;
    public static float findTerrainHeight = 10f;
    public static bool isClientDriveLogic = false;
    public static bool needClientRandomSeeds = false;
    /// <summary>Milliseconds without an answer before the delay indicator shows.</summary>
    public static int showNetDelayMinTime = 500;
    public static int showNetDelayMaxTime = 2000;
    public static int mapSamplePositionRadius = 5;
    /// <summary>Name of the scene object that shows the logo.</summary>
    public static string uiLogoName = "Logo";
    public static string colorGrayMat = "";

    // ---- kept for games with more than this one has ----

    public static bool logicUsePool = true;
    public static bool sceneLogicUsePool = true;
    public static bool viewUsePool = true;
    public static bool clientOpenReconnect = true;
    public static bool openPushNotification = false;
    public static int cVersion = 1;
    public static int gVersion = 1;
    public static bool needResourceUpdateNotice = false;
    public static bool isVisitorUIDBindByBuildID = false;
    public static bool sceneCalculateUse2D = true;
    public static int sceneEditorIndexMax = 20000;
    public static int buffInstanceIDMax = 20000000;
    public static int buffActionIndexOff = 4;
    public static int buffActionIndexMax = 1 << buffActionIndexOff;
    public static bool isSceneServerDrive = true;
    public static int sceneDriveType = 0;
    public static bool isClientDriveSimpleBulletForServerDriveMost = false;
    public static bool useSceneServer = false;
    public static bool hasTown = true;
    public static int buffDataCacheNum = 32;
    public static bool clientMoveDirUseForecast = true;
    public static float maxDistance = 10000f;
    public static bool needMoveLerp = false;
    public static bool cameraCacheDir = false;
    public static int moveListSendDelay = 5000;
    public static bool serverMapNeedSecondGrid = true;
    public static bool clientMapNeedGrid = false;
    public static bool serverMapNeedGrid = false;
    public static bool serverMapNeedRecast = false;
    public static bool clientNeedScenePlaceEditor = true;
    public static bool serverMapRecastNeedObjFile = true;
    public static bool is3D = true;
    public static bool useAct = true;
    public static float rotationOff = 1.5707964f;
    public static float sceneRayCastLength = 100f;
    public static bool useDicBag = false;
    public static bool UserNeedMultiPlatformBind = false;
    public static char replaceTextMark = '$';
    public static char replaceTextColorMark = '#';
    public static int replaceTextColorLength = 6;
    public static string systemUserName = "";
    public static string? systemPassword;

    public static void init()
    {
        if (isSingleGame)
            setUseOfflineGame();
    }

    /// <summary>The game runs on this device alone.</summary>
    public static void setUseOfflineGame()
    {
        useOfflineGame = true;
        isClientDriveLogic = true;
        needClientRandomSeeds = true;
    }
}
