namespace TarloEngine;

/// <summary>Every switch, size and delay of the framework. The application changes them once, before the framework starts.</summary>
public static class TarloSetting
{
    /// <summary>Pixels in one unit of a scene. Nothing reads it.</summary>
    public const float spritePixel = 100f;
    /// <summary>The same the other way round. Nothing reads it.</summary>
    public const float spritePixelT = 0.01f;
    /// <summary>Bytes in a UDP packet. Nothing reads it.</summary>
    public const int udpPacketSingleLength = 512;
    /// <summary>UDP packets that are kept until they are answered. Nothing reads it, its mask or its half.</summary>
    public const int udpPackCacheLength = 256;
    public const int udpPackCacheLengthMark = 255;
    public const int udpPackCacheLengthHalf = 128;

    // ---- build and checks ----

    /// <summary>Running inside an editor; the quit notice of a development run turns it on as well.</summary>
    public static bool isEditor = false;
    /// <summary>A release build, as decided by the application at its start.</summary>
    public static bool isRelease = false;
    /// <summary>A production server: GM commands are refused.</summary>
    public static bool isOfficial = false;
    /// <summary>The full client: start-up also brings up input, camera, tweens, loading, asset pool and analytics.</summary>
    public static bool isWholeClient = true;
    /// <summary>Misuse throws after it has been logged. The game turns this off.</summary>
    public static bool needError = true;
    /// <summary>Object pools keep what is returned to them.</summary>
    public static bool useObjectPool = true;
    /// <summary>Extra checks: main thread, pool misuse, resource registration.</summary>
    public static bool openCheck = true;
    /// <summary>Start-up brings up keyboard and touch even when this isn't the full client.</summary>
    public static bool needGMCommandUI = true;
    /// <summary>How many objects a pool keeps unless told otherwise.</summary>
    public static int defaultPoolSize = 128;
    /// <summary>Time-zone id of the game clock.</summary>
    public static string timeZone = "Asia/Shanghai";

    // ---- pools, data and text ----

    /// <summary>A returned text builder is kept only up to this many characters.</summary>
    public static int stringBuilderPoolKeepSize = 512;
    /// <summary>A returned write stream is kept only up to this many bytes of buffer.</summary>
    public static int bytesWriteStreamPoolKeepSize = 512;
    public static bool stringBuilderUsePool = true;
    /// <summary>Records and messages created by id are pooled.</summary>
    public static bool messageUsePool = true;
    /// <summary>Files carry their length and checksum in front.</summary>
    public static bool fileReadWriteUseSafe = false;
    /// <summary>The word filter matches whole words.</summary>
    public static bool acStringFilterKeepWholeWords = true;
    /// <summary>Master switch of all logging.</summary>
    public static bool needLog = true;
    public static bool needDebugLog = false;
    /// <summary>Log lines go to the console.</summary>
    public static bool logNeedConsole = true;
    /// <summary>Log lines go to the log sink.</summary>
    public static bool needLogSendServer = true;
    /// <summary>Console lines start with date and time.</summary>
    public static bool consoleNeedTimestamp = true;
    /// <summary>The text dump of a record is written on one line.</summary>
    public static bool needDataStringOneLine = false;
    /// <summary>Tables may come in parts. Nothing reads it.</summary>
    public static bool needConfigIncrement = false;
    /// <summary>The game application starts and stops the UI toolkit.</summary>
    public static bool isUseFGUI = true;
    /// <summary>Booleans are packed as bits. Nothing reads it.</summary>
    public static bool isBytesBooleanUseBit = false;

    // ---- network and socket ----

    /// <summary>An incoming socket message of unknown id is reported.</summary>
    public static bool needMessageExistCheck = true;
    /// <summary>Use the framework's own length-prefixed frames.</summary>
    public static bool needCustomLengthBasedFrameDecoder = true;
    /// <summary>Socket messages are logged with their content.</summary>
    public static bool needShowMessageDetail = true;
    /// <summary>Socket messages are logged.</summary>
    public static bool needShowMessage = false;
    /// <summary>Requests are kept while the socket is away. Nothing reads it.</summary>
    public static bool needCacheDisconnectRequest = true;
    /// <summary>A socket without a ping reply for <see cref="pingKeepTime"/> seconds is closed.</summary>
    public static bool needPingCut = true;
    /// <summary>The socket speaks plain UDP. Nothing reads it.</summary>
    public static bool socketUseUDP = false;
    public static bool socketUseAsync = false;
    /// <summary>Game requests and responses use the full record form.</summary>
    public static bool clientMessageUseFull = false;
    /// <summary>A length above the limit is an error when a stream is read or written.</summary>
    public static bool needBytesLenLimitError = true;
    public static bool useKCP = false;
    /// <summary>Streams pack booleans as bits.</summary>
    public static bool bytesUseBitBoolean = false;
    /// <summary>Stored resource files are checked for existence when the packaged version list is taken up.</summary>
    public static bool needAlwaysCheckResourceExists = true;
    /// <summary>Name of a web request that carries bytes. Nothing reads it.</summary>
    public static string bytesHttpCmd = "b";
    public static int socketSendBufSize = 4096;
    public static int socketReceiveBufSize = 8192;
    /// <summary>Seconds until a socket tries again. Nothing reads it.</summary>
    public static int socketConnectDelay = 3;
    public static int msgBufSize = 8192;
    /// <summary>Buffer size of a long message.</summary>
    public static int msgBufSizeMax = 4194304;
    public static int kcpWndSize = 64;
    public static int kcpMTU = 1024;
    /// <summary>Seconds between pings.</summary>
    public static int pingTime = 3;
    public static int pingKeepTime = 30;
    /// <summary>Seconds within which a lost socket may reconnect.</summary>
    public static int socketReConnectKeepTime = 10;
    /// <summary>Size of the resend cache of sent requests.</summary>
    public static int requestCacheLen = 256;
    public static int requestCacheMark = requestCacheLen - 1;
    /// <summary>Age limit of a request in the resend cache, in milliseconds.</summary>
    public static int requestCacheTime = 5000;
    /// <summary>The launcher asks before a download also on Wi-Fi.</summary>
    public static bool needAlertInWifiMode = false;

    // ---- threads, timing and indices ----

    /// <summary>Frames with elapsed time between two checks that the worker threads are alive.</summary>
    public static int systemFPS = 30;
    /// <summary>Milliseconds of a frame. Nothing reads it.</summary>
    public static int systemFrameDelay = systemFPS == 0 ? 0 : 1000 / systemFPS;
    /// <summary>A short while, in milliseconds. Nothing reads it.</summary>
    public static int pieceTime = 100;
    /// <summary>Three times as long. Nothing reads it.</summary>
    public static int threeTime = 300;
    /// <summary>Milliseconds that a worker thread rests between two passes.</summary>
    public static int defaultThreadSleepDelay = 5;
    /// <summary>Milliseconds between two refreshes of the cached clock.</summary>
    public static int dateFixDelay = 500;
    /// <summary>Milliseconds between two requests for the server time.</summary>
    public static int serverDateFixDelay = 2000;
    /// <summary>A resting worker thread may be woken early.</summary>
    public static bool needThreadNotify = false;
    /// <summary>Bytes in front of every bundle file that loading skips.</summary>
    public static ulong encryptHeadLen = 100;
    /// <summary>Where a running index starts anew. Nothing reads it.</summary>
    public static int indexMax = 2000000000;
    /// <summary>Half of it. Nothing reads it.</summary>
    public static int indexMaxHalf = indexMax / 2;
    /// <summary>Full time of a countdown or time lock unless told otherwise.</summary>
    public static int affairDefaultExecuteTime = 10;
    /// <summary>First window, in milliseconds, searched for a cron rule's last fire time.</summary>
    public static long cronExpressionPrevTime = 86400000;
    /// <summary>How many windows are searched, each twice the last.</summary>
    public static long cronExpressionPrevTimeRound = 6;

    // ---- application, SDK and resources ----

    /// <summary>The native SDK bridge is started.</summary>
    public static bool openTarloSDK = false;
    /// <summary>A resource that was loaded before is loaded again at priority 1.</summary>
    public static bool useFastLoadedResource = false;
    public static bool bundleAnalysisAll = false;
    /// <summary>The launcher looks for hot-fix patches of the code modules.</summary>
    public static bool useHotFix = true;
    /// <summary>Another way of loading; there is only one here. Nothing reads it.</summary>
    public static bool useWebRequestLoader = false;
    /// <summary>Resource version checks and caching are skipped.</summary>
    public static bool debugJumpResourceVersion = false;
    /// <summary>In a development run the packaged resources never replace the stored ones.</summary>
    public static bool needDebugResourceVersion = false;
    /// <summary>Milliseconds between two progress checks of a load; three without progress fail it.</summary>
    public static int loaderTimeOutCheckDelay = 10000;
    /// <summary>The keep check also unloads unused assets.</summary>
    public static bool needAutoUnloadUnusedAssets = true;
    /// <summary>Seconds between two keep checks of loaded bundles.</summary>
    public static int resourceKeepCheckDelay = 30;
    /// <summary>Seconds that an unreferenced bundle is kept.</summary>
    public static int resourceKeepTime = 60;
    /// <summary>Seconds that a closed screen is kept. Nothing reads it.</summary>
    public static int uiDisposeKeepTime = 60;
    /// <summary>Load callbacks wait for the end of the tick.</summary>
    public static bool loaderCallbackAsync = false;
    /// <summary>First id given to resources registered by name at run time.</summary>
    public static int resourceAutoIndex = 1000000;
    /// <summary>Resources come from the source folder, not from bundles. The game turns this off.</summary>
    public static bool localLoadWithOutBundle = true;
    /// <summary>A newer package drops the stored resources.</summary>
    public static bool newPackNeedCover = false;
    /// <summary>First capacity of the load control's maps.</summary>
    public static int resourceDefaultSize = 1024;

    // ---- scene objects and UI input ----

    /// <summary>The game's name in storage paths.</summary>
    public static string gameName = "game";
    /// <summary>Name of the object that everything starts from. Nothing reads it.</summary>
    public static string mainObjectName = "Main";
    public static string mainCameraName = "Main Camera";
    public static string uiContainerName = "UIContainer";
    public static string uiRootName = "UIRoot";
    public static string uiCameraName = "UICamera";
    /// <summary>Child of the root under which pooled asset instances rest.</summary>
    public static string poolRootName = "PoolRoot";
    public static string uiSceneEffectLayer = "SceneEffectLayer";
    public static string rootSceneName = "root";
    public static string uiMaskName = "UIMask";
    public static string uiTouchMaskName = "UITouchMask";
    /// <summary>Screens follow a change of the window's size; they always do. Nothing reads it.</summary>
    public static bool needUIResize = false;
    /// <summary>Longest click, in milliseconds. Nothing reads it.</summary>
    public static int clickTime = 500;
    /// <summary>Farthest way of a pointer during a click. Nothing reads it.</summary>
    public static float clickOffSum = 5f;
    /// <summary>Milliseconds before a held button repeats.</summary>
    public static int buttonLongPressFirstDelay = 800;
    /// <summary>Milliseconds between two repeats of a held button.</summary>
    public static int buttonLongPressInterval = 150;
    /// <summary>Screens find their children by a list. Nothing reads it.</summary>
    public static bool useUIElementExport = true;
    /// <summary>Bundles are checked in a loop. Nothing reads it.</summary>
    public static bool openBundleCheckLoop = false;
    /// <summary>Players prove who they are. Nothing reads it.</summary>
    public static bool openRealName = false;
    /// <summary>Players agree to a privacy notice first. Nothing reads it.</summary>
    public static bool openPrivacyProto = false;

    /// <summary>Size of a message buffer in bytes.</summary>
    public static int getMsgBufSize(bool isLongMessage) => isLongMessage ? msgBufSizeMax : msgBufSize;

    /// <summary>Loads resources from the source folder and skips their versions.</summary>
    public static void setLocalLoadWithOutBundle()
    {
        localLoadWithOutBundle = true;
        debugJumpResourceVersion = true;
    }
}
