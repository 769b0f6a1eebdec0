using Tarlo.Host;

namespace TarloGame;

/// <summary>The game's launcher application.</summary>
public class GMainApp : MainApp
{
    protected override MainFactoryControl createFactoryControl() => new GMainFactoryControl();

    protected override void initSetting()
    {
        Machine.current.targetFrameRate = 60;
        CommonSetting.useDebug = Machine.current.facts.isDevelopment;
        TarloSetting.gameName = "vaultkin";
        TarloSetting.openTarloSDK = true;
        TarloSetting.useHotFix = true;
        TarloSetting.needLog = true;
        TarloSetting.resourceKeepTime = 30;
        TarloSetting.resourceKeepCheckDelay = 5;
        TarloSetting.needLogSendServer = true;
        // A player's game logs its errors and goes on.
        TarloSetting.needError = false;
        TarloSetting.openRealName = true;
        TarloSetting.openPrivacyProto = true;
        TarloSetting.localLoadWithOutBundle = false;
    }
}
