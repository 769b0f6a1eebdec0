/*
 * The services of the game are wired together here in separate steps: makeControls creates them
 * and puts them into GameC, onStart initialises them, and onConfigInitOver does the part that
 * needs the tables. Creation and initialisation are apart so that a service's init can already
 * reach the others through GameC. A new service therefore needs a line in makeControls, one in
 * onStart or onConfigInitOver, and one in onExit if it holds something to let go.
 */
namespace TarloEngine;

/// <summary>The game application: creates every service, brings them up in order, and starts the login.</summary>
public class GameApp : App
{
    /// <summary>The tables have been read for a tool.</summary>
    public bool configInitedForEditor { get; private set; }

    public GameApp() => GameC.app = this;

    /// <summary>
    /// A game puts in its own factory by overriding this; makeControls takes each service from it.
    /// </summary>
    protected virtual GameFactoryControl createGameFactoryControl() => new();

    protected override void preInit() => initSetting();

    protected virtual void initSetting()
    {
        // A missing or non-numeric entry fails to parse and leaves the language as it was; a saved
        // "2" sets it to 2.
        if (int.TryParse(MainC.save.getString(LocalSaveType.LanguageType), out int language))
            CommonSetting.languageType = language;
    }

    protected override void makeControls()
    {
        GameFactoryControl factory = GameC.factory = createGameFactoryControl();
        factory.createDataRegister().regist();
        GameC.config = factory.createConfigControl();
        // This runs while the services below are still null in GameC, so a preInit must not reach
        // for them.
        GameC.config.preInit();
        GameC.nativeSdk = factory.createNativeSDKControl();
        GameC.scene = factory.createSceneControl();
        // Created even when isUseFGUI is off, since BaseSystemEvt sends its last stage through
        // GameC.fgui; the setting only decides about init and dispose.
        GameC.fgui = factory.createFGUIControl();
        GameC.data = factory.createDataControl();
        GameC.player = factory.createPlayer();
        GameC.server = factory.createGameServer();
        GameC.sys = factory.createLogicSystemControl();
        GameC.ad = factory.createAdControl();
        GameC.cloudSave = factory.createCloudSaveControl();
        GameC.realName = factory.createRealNameControl();
        GameC.remoteConfig = factory.createRemoteConfigControl();
        GameC.keyboard = factory.createKeyboardControl();
        GameC.main = factory.createGameMainControl();
        GameC.touch = factory.createTouchControl();
        GameC.offline = factory.createGameOfflineControl();
        GameC.clientGm = factory.createClientGMControl();
        GameC.trigger = factory.createTriggerControl();
        GameC.guide = factory.createGuideControl();
    }

    protected override void onStart()
    {
        GameC.trigger.init();
        // The guide comes up in two halves: construct here, init once the tables are there.
        GameC.guide.construct();
        GameC.player.preConstruct();
        GameC.server.init();
        GameC.clientGm.init();
        GameC.main.init();
        GameC.data.init();
        GameC.scene.init();
        GameC.nativeSdk.init();
        if (TarloSetting.isUseFGUI)
        {
            GameC.fgui.init();
            StartPanel.sendBack();
        }
        GameC.offline.init();
        GameC.sys.init();
        GameC.ad.init();
        GameC.cloudSave.init();
        GameC.realName.init();
        GameC.remoteConfig.init();
        if (TarloSetting.isWholeClient)
        {
            GameC.keyboard.init();
            GameC.touch.init();
        }
        // Comes last, when the init calls above have returned.
        GameC.main.start();
    }

    /// <summary>The tables are there.</summary>
    public virtual void onConfigInitOver()
    {
        // The player had only its preConstruct in onStart; construct must come before init.
        GameC.player.construct();
        GameC.player.init();
        if (TarloSetting.isWholeClient)
            GameC.touch.initCameraConfig();
        GameC.guide.init();
    }

    /// <summary>Reads the tables at once for a tool, the first time it is asked.</summary>
    public void initConfigForEditor()
    {
        if (!TarloSetting.isEditor || configInitedForEditor)
            return;
        // Set before the loading, so a call made during it returns at once, and a load that threw
        // isn't tried again.
        configInitedForEditor = true;
        long start = Ctrl.getTimer();
        // The tables name resources.
        ResourceInfoControl.loadBundleInfoSync();
        GameC.config.loadSyncForEditorAll();
        Ctrl.print("editor加载配置完成,耗时:" + (Ctrl.getTimer() - start));
    }

    protected override void onExit()
    {
        GameC.scene.dispose();
        GameC.nativeSdk.dispose();
        if (TarloSetting.isUseFGUI)
            GameC.fgui.dispose();
        GameC.offline.dispose();
        GameC.sys.dispose();
        GameC.ad.dispose();
        GameC.cloudSave.dispose();
        GameC.realName.dispose();
        GameC.remoteConfig.dispose();
        // Last, so that the shared records still exist while the services above are disposed.
        GameC.data.dispose();
    }
}
