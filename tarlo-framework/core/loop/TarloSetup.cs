using Tarlo.Host;

namespace TarloEngine;

/// <summary>Starts the framework on a root object, once for each machine, and ends it in order.</summary>
public static class TarloSetup
{
    private static Machine? _machine;
    private static SceneObject _root = null!;
    private static TarloBehavious _rootBehavious = null!;
    private static Action? _exitRun;
    private static bool _exited;

    public static bool inited => _machine == Machine.current;
    public static bool exited => _exited;
    public static SceneObject getRoot() => _root;
    public static TarloBehavious getRootBehavious() => _rootBehavious;

    /// <summary>Starts everything. The action is the application's own part of the exit.</summary>
    public static void setup(SceneObject root, Action? exitRun)
    {
        if (inited)
            return;
        _machine = Machine.current;
        _exited = false;
        _root = root;
        _exitRun = exitRun;
        root.keepAcrossScenes();
        TimeDriver.restart();
        _rootBehavious = root.add<TarloBehavious>();

        AssemblyControl.init();
        SystemControl.init();
        ThreadControl.init();
        DateControl.init();
        NetControl.init();
        BytesControl.init();
        if (TarloSetting.isWholeClient)
            initClient();
        else
            initTool();
    }

    private static void initClient()
    {
        SKeyboardControl.init();
        STouchControl.init();
        CameraControl.init();
        Tween.init();
        LoadControl.init();
        ResourceInfoControl.init();
        AssetPoolControl.init();
        BIControl.init();
    }

    // A program that shows no game: it finds its files and may have the command panel.
    private static void initTool()
    {
        if (TarloSetting.needGMCommandUI)
        {
            SKeyboardControl.init();
            STouchControl.init();
        }
        TarloSetting.debugJumpResourceVersion = true;
        ResourceInfoControl.initBase();
    }

    /// <summary>The reduced start of tools.</summary>
    public static void setupForEditor()
    {
        SystemControl.init();
        DateControl.init();
        BytesControl.init();
        AssemblyControl.init();
        if (TarloSetting.isWholeClient)
            ResourceInfoControl.init();
        else
            ResourceInfoControl.initBase();
    }

    /// <summary>Ends the program in order, from any thread.</summary>
    public static void exit() => ThreadControl.addMainFunc(doExit);

    /// <summary>The same after an error that leaves no other way.</summary>
    public static void exit(string message) => ThreadControl.addMainFunc(() =>
    {
        Ctrl.errorLog(message);
        doExit();
    });

    /// <summary>
    /// The one exit, whoever asks for it. The saves queue their last write first, and the workers finish what is queued,
    /// so that nothing is lost.
    /// </summary>
    public static void doExit()
    {
        if (!inited || _exited)
            return;
        _exited = true;
        Ctrl.print("tarlo exit");
        guard(SystemControl.onApplicationQuit);
        guard(() => _exitRun?.Invoke());
        guard(NetControl.dispose);
        guard(DateControl.dispose);
        guard(LoadControl.dispose);
        guard(ResourceInfoControl.dispose);
        guard(BIControl.dispose);
        guard(() => ThreadControl.dispose());
        guard(SystemControl.dispose);
        _machine!.quit();
    }

    // One failing step must not keep the next ones from saving what they hold.
    private static void guard(Action step)
    {
        Guard.run(step);
    }
}
