namespace TarloEngine;

/// <summary>Takes the program from its start into the game: settings, versions, updates, patches.</summary>
public partial class MainLoginControl
{
    public const int ShowLogo = 1;
    public const int LoadSetting = 2;
    public const int SelectServer = 3;
    public const int ShowLoading = 4;
    public const int GetVersion = 5;
    public const int UpdateResource = 6;
    public const int LoadGame = 7;

    /// <summary>A newer application exists.</summary>
    public const int Alert_GetNewApp = 1;
    /// <summary>This application is too old.</summary>
    public const int Alert_GetNewAppMust = 2;
    /// <summary>Files must be downloaded before play.</summary>
    public const int Alert_GetNewResourceMust = 3;
    /// <summary>Newer files are offered.</summary>
    public const int Alert_GetNewResource = 4;

    public const int Notice_GetVersionFailed = 1;

    private const int _logoTime = 200;
    private const int _logoHideTime = 2000;

    protected readonly StepTool stepTool = new();
    protected readonly VersionReData versionRe = new();
    protected readonly TarloLoader loader = new();
    protected ClientVersionData? versionData;
    protected bool getVersionSended;
    /// <summary>Size of the waiting download as text.</summary>
    protected string downloadSize = "";

    private int _progressIndex = -1, _waitIndex = -1;
    /// <summary>Milliseconds without a byte after which the player is asked.</summary>
    private const int _downloadPatience = 30_000;
    /// <summary>Milliseconds after which nobody has to wait for an update any longer.</summary>
    private const int _updateWait = 10_000;

    /// <summary>Takes the patches of the code modules; the one that ships refuses them all.</summary>
    public IHotfixRuntime hotfix = new NoHotfixRuntime();

    /// <summary>What the content server says about versions, or what the local list says when it is silent. Null before that.</summary>
    public ClientVersionData? getVersionData() => versionData;

    public string getVersionName() => LocalSetting.config.gameVersion;

    public int versionReSize() => versionRe.size;

    /// <summary>The game's way to send its log; gets the level and the text, and answers whether it took them.</summary>
    public Func<int, string, bool>? gameSendLogFunc { get; private set; }

    public void setGameSendLogFunc(Func<int, string, bool>? func) => gameSendLogFunc = func;

    public void init()
    {
        TimeDriver.instance.setInterval(onSecond, 1000);
        ResourceInfoControl.setIsCommonResourceFunc(isResourceNeedPlatform);
        initStep();
    }

    public void start()
    {
        Ctrl.print("开始流程", SystemControl.platform);
        stepTool.checkStep();
    }

    public void regist() => MainC.nativeUI.refreshReporter();

    /// <summary>Files that are the same for every channel and platform.</summary>
    public virtual bool isResourceNeedPlatform(string path) =>
        path.StartsWith(TarloGlobal.configDirPath, StringComparison.Ordinal)
        || path == TarloGlobal.configForEditorPath || path == TarloGlobal.settingPath || path == TarloGlobal.serverListPath;

    protected virtual void initStep()
    {
        addStep(ShowLogo, stepShowLogo);
        addStep(LoadSetting, stepLoadSetting);
        addStep(SelectServer, stepSelectServer, ShowLogo, LoadSetting);
        addStep(ShowLoading, stepShowLoading, SelectServer);
        addStep(GetVersion, stepGetVersion, ShowLoading);
        addStep(UpdateResource, stepLoadResource, GetVersion);
        addStep(LoadGame, stepLoadGame, UpdateResource);
    }

    private void addStep(int id, Action step, params int[] preIds) => stepTool.addStep(id, LauncherDialog.guard(step), preIds);

    protected virtual void onSecond(int delay) { }

    // ---- logo and settings ----

    protected virtual void stepShowLogo()
    {
        setLogo(true);
        TimeDriver.instance.setTimeOut(() => stepTool.completeStep(ShowLogo), _logoTime);
        TimeDriver.instance.setTimeOut(hideLogo, _logoHideTime);
    }

    protected virtual void hideLogo() => setLogo(false);

    /// <summary>Shows or hides the logo, if the scene has one.</summary>
    public static void setLogo(bool shown)
    {
        if (TarloSetup.getRoot().find(CommonSetting.uiLogoName) is { } logo)
            logo.active = shown;
        StartPanel.showLogo(shown);
    }

    protected virtual void stepLoadSetting()
    {
        // One call for both ends: without a readable file the defaults do.
        LocalSetting.load(settingOver, settingOver);
    }

    private void settingOver() => LocalServiceStarter.start(() => stepTool.completeStep(LoadSetting));

    protected virtual void stepSelectServer() => selectServerOver();

    protected void selectServerOver() => stepTool.completeStep(SelectServer);

    protected virtual void stepShowLoading() => stepTool.completeStep(ShowLoading);
}
