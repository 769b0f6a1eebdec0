using System.Reflection;
using Tarlo.Host;

namespace TarloEngine;

/// <summary>Takes the program from its start into the game: settings, versions, updates, patches.</summary>
public class MainLoginControl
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

    private int _progressIndex = -1;
    /// <summary>Milliseconds without a byte after which the player is asked.</summary>
    private const int _downloadPatience = 30_000;

    /// <summary>Takes the patches of the code modules; the one that ships refuses them all.</summary>
    public IHotfixRuntime hotfix = new NoHotfixRuntime();

    /// <summary>What the content server says about versions, or what the local list says when it is silent. Null before that.</summary>
    public ClientVersionData? getVersionData() => versionData;

    public string getVersionName() => LocalSetting.config.gameVersion;

    public int versionReSize() => versionRe.size;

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

    // ---- versions ----

    protected virtual void stepGetVersion()
    {
        if (TarloSetting.isWholeClient)
            ResourceInfoControl.loadVersion(sendGetVersion, doGetVersionFailed);
        else
            sendGetVersion();
    }

    protected void sendGetVersion()
    {
        if (getVersionSended)
            return;
        getVersionSended = true;
        doSendGetVersion();
    }

    protected virtual void doSendGetVersion()
    {
        loader.setCompleteCall(onGetVersion);
        loader.setIoErrorCall(doGetVersionFailed);
        loader.loadFromNet(ResourceInfoControl.getCDNResourcePath(TarloGlobal.clientVersionPath, -1));
    }

    private void onGetVersion()
    {
        BytesReadStream? stream = loader.getBytesRead();
        if (stream == null || !stream.checkVersion(TarloGlobal.versionInfoVersion))
        {
            doGetVersionFailed();
            return;
        }
        var data = new ClientVersionData();
        data.readBytesFull(stream);
        getVersionSended = false;
        versionData = data;
        stepTool.completeStep(GetVersion);
    }

    protected virtual void doGetVersionFailed()
    {
        getVersionSended = false;
        notice(Notice_GetVersionFailed);
        stepTool.completeStep(GetVersion);
    }

    // ---- updates ----

    protected virtual void stepLoadResource()
    {
        if (TarloSetting.debugJumpResourceVersion || TarloSetting.localLoadWithOutBundle)
        {
            versionUpdateOver();
            return;
        }
        if (ResourceInfoControl.getVersion() is not { } local)
        {
            Ctrl.print("未找到本地版本信息");
            versionUpdateOver();
            return;
        }
        if (versionData == null)
        {
            Ctrl.print("离线游戏 或 服务器无此版本");
            local = playWithWhatIsThere(local);
            versionData = new ClientVersionData { version = local.version, currentAppVersion = local.appVersion, currentResourceVersion = local.resourceVersion };
            doVersionNext(true);
        }
        else if (TarloSetting.isRelease && local.appVersion < versionData.leastAppVersion)
            showAlert(Alert_GetNewAppMust, toGetNewApp, exitGame);
        else if (TarloSetting.isRelease && local.appVersion < versionData.currentAppVersion)
            showAlert(Alert_GetNewApp, toGetNewApp, () => useCurrentApp(local));
        else
            useCurrentApp(local);
    }

    /// <summary>An update that broke off can't be finished without its server; the package has a whole game.</summary>
    private static VersionSaveData playWithWhatIsThere(VersionSaveData local)
    {
        if (ResourceInfoControl.preDownLoad() > 0)
            ResourceInfoControl.returnToPackage();
        return ResourceInfoControl.getVersion() ?? local;
    }

    private void useCurrentApp(VersionSaveData local)
    {
        if (local.resourceVersion >= versionData!.currentResourceVersion)
        {
            doVersionNext(true);
            return;
        }
        ResourceInfoControl.loadCDNVersion(versionData.currentResourceVersion, remote => onServerList(local, remote));
    }

    private void onServerList(VersionSaveData local, VersionSaveData? remote)
    {
        if (remote == null)
        {
            Ctrl.warnLog("[MainLoginControl] 服务器资源列表不可用");
            playWithWhatIsThere(local);
            doVersionNext(true);
        }
        else if (local.resourceVersion >= versionData!.leastResourceVersion && ResourceInfoControl.isVersionDataReady())
        {
            ResourceInfoControl.countNewVersionSize(remote, versionRe);
            downloadSize = StringUtils.toMBString(versionRe.size);
            showAlertInWifi(Alert_GetNewResource, () =>
            {
                ResourceInfoControl.mergeVersion(remote);
                doVersionNext(false);
            }, versionUpdateOver);
        }
        else
        {
            ResourceInfoControl.mergeVersion(remote);
            doVersionNext(true);
        }
    }

    /// <summary>Downloads what must be there before play, after asking if that is wanted.</summary>
    private void doVersionNext(bool needAlert)
    {
        int size = ResourceInfoControl.preDownLoad();
        if (size == 0)
            versionUpdateOver();
        else if (!needAlert || !TarloSetting.isRelease)
            startVersionDownload(versionUpdateOver);
        else
        {
            downloadSize = StringUtils.toMBString(size);
            showAlertInWifi(Alert_GetNewResourceMust, () => startVersionDownload(versionUpdateOver), exitGame);
        }
    }

    protected virtual void startVersionDownload(Action over)
    {
        int known = -1, quiet = 0;
        _progressIndex = TimeDriver.instance.setFrame(delay =>
        {
            int size = ResourceInfoControl.getCurrentLoadSize();
            bool wasWaiting = quiet < _downloadPatience;
            (known, quiet) = (size, size == known ? quiet + delay : 0);
            if (quiet < _downloadPatience)
                StartPanel.showProgress("正在更新", (float)size / Math.Max(1, ResourceInfoControl.getNeedLoadSize()));
            else if (wasWaiting)
                // It goes on trying behind the question.
                LauncherDialog.show("下载没有进展，请检查网络", "", "重试", "退出", () => quiet = 0, exitGame);
        });
        ResourceInfoControl.doDownload(() =>
        {
            TimeDriver.instance.clearFrame(_progressIndex);
            StartPanel.hide();
            over();
        });
    }

    protected virtual void versionUpdateOver() => stepTool.completeStep(UpdateResource);

    /// <summary>Asks only where a download may cost the player money.</summary>
    protected void showAlertInWifi(int type, Action accept, Action cancel)
    {
        if (!SystemControl.isNetWifiOpen() || TarloSetting.needAlertInWifiMode)
            showAlert(type, accept, cancel);
        else
            accept();
    }

    protected virtual void showAlert(int type, Action accept, Action cancel)
    {
        switch (type)
        {
            case Alert_GetNewApp:
                LauncherDialog.show("发现新版本，是否前往下载？", "", "前往下载", "继续游戏", accept, cancel);
                break;
            case Alert_GetNewAppMust:
                LauncherDialog.show("当前版本过低，请下载新版本后再进入游戏", "", "前往下载", "退出", accept, cancel);
                break;
            case Alert_GetNewResourceMust:
                LauncherDialog.show("需要下载" + downloadSize + "的游戏资源", "", "下载", "退出", accept, cancel);
                break;
            default:
                LauncherDialog.show("发现" + downloadSize + "的资源更新，是否下载？", "", "下载", "跳过", accept, cancel);
                break;
        }
    }

    protected virtual void notice(int type) { }

    /// <summary>Sends the player to the page or package of the newer application, and ends.</summary>
    protected virtual void toGetNewApp()
    {
        string page = LocalSetting.config.channelGameUrl;
        Machine.current.openUrl(page.Length > 0 ? page : ResourceInfoControl.getAppPath(versionData!.currentAppVersion));
        exitGame();
    }

    protected virtual void exitGame() => TarloSetup.exit();

    // ---- patches, then the game ----

    protected virtual void stepLoadGame() => toLoadGame(false);

    public void loadGameSync() => toLoadGame(true);

    /// <summary>Loads the patch of each code module, then enters the game.</summary>
    public void toLoadGame(bool isEditor)
    {
        if (!TarloSetting.useHotFix)
        {
            enterGame(isEditor);
            return;
        }
        int waiting = TarloGlobal.assemblyArr.Length;
        foreach (string module in TarloGlobal.assemblyArr)
            loadPatch(module + "." + TarloGlobal.hotFixDllPathExName, isEditor, patch =>
            {
                onLoadPatch(patch);
                if (--waiting == 0)
                    enterGame(isEditor);
            });
    }

    private static void loadPatch(string path, bool isEditor, Action<byte[]?> over)
    {
        if (!ResourceInfoControl.isHaveResource(path))
        {
            Ctrl.warnLog("[MainLoginContrl.toLoadGame] " + path + "不存在!");
            over(null);
            return;
        }
        if (isEditor)
        {
            over(FileUtils.readFileForBytes(ResourceInfoControl.getStreamingAssetsPath(path, false)));
            return;
        }
        var loader = new TarloLoader();
        loader.setCompleteCall(() =>
        {
            byte[]? patch = loader.getBytes();
            loader.unload();
            over(patch);
        });
        loader.setIoErrorCall(() => over(null));
        if (TarloSetting.isRelease)
            loader.loadResource(path);
        else
            loader.loadStreamingAsset(path);
    }

    private void onLoadPatch(byte[]? patch)
    {
        if (patch == null)
            return;
        Ctrl.print("开始载入热跟新patch ...");
        long start = Ctrl.getTimer();
        try
        {
            hotfix.load(patch);
        }
        catch (Exception e)
        {
            Ctrl.errorLog("加载热更资源失败： \n" + e.Message);
        }
        Ctrl.print("载入热更新patch耗时 " + (Ctrl.getTimer() - start) + " ms");
    }

    private void enterGame(bool isEditor)
    {
        stepTool.completeStep(LoadGame);
        doStartGame(isEditor ? "mainForEditor" : "main");
    }

    // The game lies above this project, so it is entered by name.
    private static void doStartGame(string entry)
    {
        if (AssemblyControl.mainAssembly is not { } assembly)
            Ctrl.throwError("找不到G层工程");
        else if (Array.Find(assembly.GetTypes(), type => type.Name == "GGameApp") is not { } app)
            Ctrl.throwError("未加载hotfix工程");
        else if (app.GetMethod(entry, BindingFlags.Public | BindingFlags.Static, []) is not { } main)
            Ctrl.throwError("不能没有入口方法:GGameApp::" + entry);
        else
            LauncherDialog.guard(main.CreateDelegate<Action>())();
    }
}
