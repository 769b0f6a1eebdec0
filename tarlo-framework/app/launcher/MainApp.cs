using Tarlo.Host;

namespace TarloEngine;

/// <summary>The launcher application: the first of the game's own code that runs.</summary>
public abstract class MainApp : App
{
    protected MainApp() => MainC.mainApp = this;

    /// <summary>What stands for the content server in a development run. Only who publishes there has it.</summary>
    public static string localCdnFolder => Machine.current.folders.application + "/../../cdnSource";

    public static string localCdnPath => "file:///" + localCdnFolder;

    /// <summary>The game's own online service, if this program has one.</summary>
    public ILocalService? localService;

    /// <summary>Where other players are, as named on the command line: in a friend's game or this one, where only duels are found, or at a service that offers everything.</summary>
    public string? serviceAddress;

    protected virtual MainFactoryControl createFactoryControl() => new();

    /// <summary>The game's framework settings.</summary>
    protected virtual void initSetting() { }

    /// <summary>Starts everything under the scene's root object.</summary>
    public void start(SceneObject root)
    {
        TarloSetting.isEditor = false;
        countIsRelease();
        initSetting();
        TarloSetup.setup(root, exit);
        start();
    }

    /// <summary>The start of tools: the game's services are there, and nothing runs.</summary>
    public void startE()
    {
        long start = Ctrl.getTimer();
        countIsRelease();
        initSetting();
        if (!TarloSetting.isWholeClient)
            return;
        TarloSetup.setupForEditor();
        startForEditor();
        MainC.mainLogin.toLoadGame(true);
        Ctrl.print("editor就绪,耗时:" + (Ctrl.getTimer() - start) + "ms");
    }

    public static void countIsRelease() => TarloSetting.isRelease = !Machine.current.facts.isDevelopment;

    protected override void makeControls()
    {
        MainC.mainFactory = createFactoryControl();
        MainC.nativeUI = MainC.mainFactory.createGameNUIControl();
        MainC.mainLogin = MainC.mainFactory.createLoginControl();
        MainC.save = MainC.mainFactory.createLocalSaveControl();
        MainC.audio = MainC.mainFactory.createAudioControl();
        MainC.mainLogin.regist();
    }

    protected override void onStart()
    {
        // Beside the logo, so that nobody waits for it.
        localService?.start();
        MainC.nativeUI.init();
        MainC.mainLogin.init();
        MainC.save.init();
        if (TarloSetting.isWholeClient)
            MainC.audio.init();
        MainC.mainLogin.start();
    }

    protected override void onStartForEditor() => MainC.mainLogin.init();

    /// <summary>Ends the launcher and, once it has been entered, the game.</summary>
    public override void exit()
    {
        base.exit();
        GameC.app?.exit();
        localService?.stop();
    }
}
