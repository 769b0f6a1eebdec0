namespace TarloEngine;

/// <summary>The game's login: eleven steps in a line from tables to a running game. The game fills the hooks.</summary>
public class GameMainControl
{
    public const int LoadBundleInfo = 1;
    public const int LoadConfig = 2;
    public const int LoadFirstResource = 3;
    public const int PrivacyAndEula = 4;
    public const int InputUser = 5;
    public const int InitSDK = 6;
    public const int PlayerLogin = 7;
    public const int RemoteConfig = 8;
    public const int RealName = 9;
    public const int PreGameStart = 10;
    public const int GameStart = 11;

    private const int _exitDelay = 500;

    protected readonly StepTool stepTool = new();
    protected bool running;

    public virtual void init()
    {
        TimeDriver.instance.setInterval(onSecond, 1000);
        initStep();
    }

    protected virtual void initStep()
    {
        addNext(LoadBundleInfo, stepLoadBundleInfo);
        addNext(LoadConfig, stepLoadConfig);
        addNext(LoadFirstResource, stepLoadFirstResource);
        addNext(PrivacyAndEula, stepPrivacyAndEula);
        addNext(InputUser, stepInputUser);
        addNext(InitSDK, stepInitSDK);
        addNext(PlayerLogin, stepPlayerLogin);
        addNext(RemoteConfig, stepRemoteConfig);
        addNext(RealName, stepRealName);
        addNext(PreGameStart, stepPreGameStart);
        addNext(GameStart, stepGameStart);
    }

    private void addNext(int id, Action step) => stepTool.addNext(id, LauncherDialog.guard(step));

    public virtual void start()
    {
        Ctrl.print("开始登录流程");
        stepTool.clearStates();
        stepTool.checkStep();
    }

    protected virtual void onSecond(int delay) { }

    // ---- a socket server's notices ----

    public virtual void connectGameSuccess() { }
    public virtual void connectGameFailed() { }
    public virtual void onGameSocketClosed() { }
    public virtual bool isRunning() => running;
    public void setExit() => running = false;

    // ---- tables and first resources ----

    protected virtual void stepLoadBundleInfo()
    {
        if (TarloSetting.localLoadWithOutBundle)
            stepTool.completeStep(LoadBundleInfo);
        else
            ResourceInfoControl.loadBundleInfo(() =>
            {
                if (!ResourceInfoControl.hasUpdate() || MainC.save.getString(LocalSaveType.ShownUpdate) == update)
                    stepTool.completeStep(LoadBundleInfo);
                else
                    GameC.fgui.tryStartScreens(useUpdate);
            });
    }

    /// <summary>Names the update in force together with the program that shows it.</summary>
    private static string update => GameC.app.GetType().Module.ModuleVersionId + " " + ResourceInfoControl.getVersion()!.resourceVersion;

    /// <summary>An update whose screens this program can't show gives way to the package's own.</summary>
    private void useUpdate(bool canBeShown)
    {
        if (canBeShown)
        {
            MainC.save.setString(LocalSaveType.ShownUpdate, update);
            stepTool.completeStep(LoadBundleInfo);
            return;
        }
        Ctrl.errorLog("[GameMainControl] 更新的界面无法显示，使用安装包内的版本");
        LoadControl.clearAllResource();
        ResourceInfoControl.returnToPackage();
        ResourceInfoControl.loadBundleInfo(() => stepTool.completeStep(LoadBundleInfo));
    }

    protected virtual void stepLoadConfig() => GameC.config.load(() =>
    {
        TriggerConfig.load();
        configLoadOver();
        stepTool.completeStep(LoadConfig);
    }, () =>
    {
        Ctrl.errorLog("加载配置出错");
        LauncherDialog.showEnd("加载配置出错，请重新安装游戏");
    });

    protected virtual void configLoadOver() => GameC.app.onConfigInitOver();

    protected virtual void stepLoadFirstResource() => stepTool.completeStep(LoadFirstResource);

    // ---- agreement, time, services ----

    private void stepPrivacyAndEula()
    {
        if (!LocalSetting.config.privacy || MainC.save.getString(LocalSaveType.PrivacyAccepted) == "true")
        {
            stepTool.completeStep(PrivacyAndEula);
            return;
        }
        onPrivacyAndEula(() =>
        {
            MainC.save.setString(LocalSaveType.PrivacyAccepted, "true");
            stepTool.completeStep(PrivacyAndEula);
        });
    }

    protected virtual void onPrivacyAndEula(Action finish) => finish();

    protected virtual void stepInputUser() => stepTool.completeStep(InputUser);

    private void stepInitSDK() => onInitSDK(() => stepTool.completeStep(InitSDK));

    protected virtual void onInitSDK(Action finish) => finish();

    // ---- player ----

    /// <summary>The id of this device's save.</summary>
    public virtual long getPlayerID() => 1;

    protected virtual void stepPlayerLogin()
    {
        LoadPlayerResult result;
        try
        {
            result = GameC.offline.loadPlayer(getPlayerID(), onSaveDataDidChange);
        }
        catch (Exception e)
        {
            Exception reason = e.InnerException ?? e;
            Ctrl.errorLog("[GameMainControl] " + e.Message, e);
            onPlayerSaveDataError(reason.Message);
            return;
        }
        if (!result.success)
        {
            if (result.message == null)
                return;
            onLocalSaveDataVersionError(result.message);
            Ctrl.errorLog("[GameMainControl] " + result.message);
            return;
        }
        GameC.sys.initSystem(GameC.player);
        if (result.needRegist)
        {
            onRegistUser();
            GameC.sys.onRegist();
        }
        onPlayerReady();
        stepTool.completeStep(PlayerLogin);
    }

    protected virtual void onRegistUser() { }

    /// <summary>The save is open, and all systems work on it.</summary>
    protected virtual void onPlayerReady() { }

    protected virtual void onPlayerSaveDataError(string message) { }
    protected virtual void onLocalSaveDataVersionError(string message) { }

    /// <summary>Whether a save made on another device is accepted. Asked before anything of this device's own is touched.</summary>
    protected virtual bool onSaveDataDidChange() => true;

    // ---- remote switches and real name ----

    protected virtual void stepRemoteConfig() => GameC.remoteConfig.requestRemoteConfig(() => stepTool.completeStep(RemoteConfig), _ => stepTool.completeStep(RemoteConfig));

    private void stepRealName()
    {
        ResponseGameConfigData? config = GameC.remoteConfig.config<ResponseGameConfigData>();
        if (config?.doVerify == "1" && config.channelArr.Split(',', StringSplitOptions.TrimEntries).Contains(LocalSetting.channel))
            onRealName(() => stepTool.completeStep(RealName));
        else
            stepTool.completeStep(RealName);
    }

    protected virtual void onRealName(Action finish) => finish();

    // ---- start ----

    protected virtual void stepPreGameStart() => stepTool.completeStep(PreGameStart);

    protected virtual void stepGameStart()
    {
        Ctrl.print("游戏开始");
        GameC.sys.onStartUpdate();
        GameC.guide.triggerEvent(TriggerEventType.OnGameStart);
    }

    // ---- ways back and out ----

    /// <summary>Ends the program at once.</summary>
    public void exit() => TarloSetup.exit();

    /// <summary>Ends the program in a moment; for screens.</summary>
    public void exitGame()
    {
        clear();
        TimeDriver.instance.setTimeOut(exit, _exitDelay);
    }

    public void toExitGame() => clear();

    public void clear() => GameC.server.clear();

    public virtual void backToLogin()
    {
        backForHotfix();
        // Or their handlers would be bound twice.
        GameC.sys.dispose();
        stepTool.clearStates();
        stepTool.doStepAbs(InputUser);
    }

    public void backForHotfix()
    {
        if (running)
            clear();
        clearToLogin();
        stepTool.clearStates();
    }

    public void backToMain() { }

    public virtual void clearToLogin()
    {
        clear();
        disposeServer();
    }

    public void disposeServer() => GameC.server.dispose();
    public void closeServer() => GameC.server.close();

    /// <summary>Reads the tables again.</summary>
    public virtual void reloadConfig() => GameC.config.load(onReloadConfig, null);

    protected virtual void onReloadConfig()
    {
        GameC.player.onReloadConfig();
        GameC.scene.onReloadConfig();
    }
}
