using Tarlo.Host;

namespace TarloEngine;

/// <summary>What the game knows of its platform, and the platform's notices.</summary>
public static class SystemControl
{
    private static bool _quitNoticed;
    private static int _lastNet;

    /// <summary>The machine's platform number.</summary>
    public static int platform;
    /// <summary>One of <see cref="ClientPlatformType"/>.</summary>
    public static int clientPlatform;
    /// <summary>A desktop, which has a mouse.</summary>
    public static bool isPC;
    public static bool isPhone;
    public static string deviceLanguage = "";
    public static string os = "";

    /// <summary>The way to other machines has changed.</summary>
    public static event Action? netChangeFunc;
    /// <summary>Minimised (true) or back (false).</summary>
    public static event Action<bool>? applicationPauseFunc;
    /// <summary>The end has come, by whatever way. Called once, while everything still works.</summary>
    public static event Action? applicationQuitFunc;

    public static void init()
    {
        Facts facts = Machine.current.facts;
        deviceLanguage = facts.systemLanguage;
        os = facts.platformName;
        platform = facts.platform;
        clientPlatform = ClientPlatformType.getTypeByRuntime(platform);
        isPC = clientPlatform is ClientPlatformType.Windows or ClientPlatformType.Mac or ClientPlatformType.Linux;
        isPhone = TarloSetting.isRelease && clientPlatform is ClientPlatformType.Android or ClientPlatformType.Ios;
        _lastNet = facts.reachability;
        _quitNoticed = false;
        Machine.current.console.hook = onLogMessage;
    }

    public static void dispose()
    {
        netChangeFunc = null;
        applicationPauseFunc = null;
        applicationQuitFunc = null;
        Machine.current.console.hook = null;
    }

    /// <summary>Looks whether the way to other machines has changed.</summary>
    public static void onFrame()
    {
        int net = Machine.current.facts.reachability;
        if (net == _lastNet)
            return;
        _lastNet = net;
        netChangeFunc?.Invoke();
    }

    public static void onApplicationPause(bool paused) => applicationPauseFunc?.Invoke(paused);

    public static void onApplicationQuit()
    {
        if (_quitNoticed)
            return;
        _quitNoticed = true;
        // Each on its own: a subscriber that fails must not cost another its last save.
        foreach (Action subscriber in applicationQuitFunc?.GetInvocationList().Cast<Action>() ?? [])
        {
            Guard.run(subscriber);
        }
    }

    public static bool isNetWifiOpen() => Machine.current.facts.reachability == Reachability.LocalNetwork;
    public static bool isNetFlowOpen() => Machine.current.facts.reachability == Reachability.CarrierData;
    public static bool isNetOpen() => !TarloSetting.isRelease || Machine.current.facts.reachability != Reachability.None;
    public static bool isSomeNetWork(int net) => net == _lastNet;

    public static void onLogMessage(string text, string stackTrace, int engineLogType)
    {
        if (!TarloSetting.isEditor)
            Ctrl.onSystemLog(text, stackTrace, engineLogType);
    }

    public static int getPlatformByActive() => Machine.current.facts.platform;
}
