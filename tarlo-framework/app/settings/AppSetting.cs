namespace TarloEngine;

/// <summary>Ready-made settings for a release and for development.</summary>
public static class AppSetting
{
    public static void init()
    {
        TarloGlobal.init();
        CommonSetting.init();
        if (TarloSetting.isRelease)
            initRelease();
        else
            initDebug();
    }

    public static void initRelease() => TarloSetting.needPingCut = true;

    public static void initDebug()
    {
        TarloGlobal.cdnSourcePath = MainApp.localCdnPath;
        TarloSetting.needPingCut = false;
        TarloSetting.resourceKeepCheckDelay = 1;
        TarloSetting.resourceKeepTime = 3;
        TarloSetting.uiDisposeKeepTime = 3;
    }
}
