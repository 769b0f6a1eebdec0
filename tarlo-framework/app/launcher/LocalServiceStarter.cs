namespace TarloEngine;

/// <summary>Brings up the game's own online service where the settings name no other.</summary>
internal static class LocalServiceStarter
{
    /// <summary>Ends in one call, when the addresses are known or the service could not start.</summary>
    public static void start(Action over)
    {
        if (MainC.mainApp.serviceAddress is { } named)
        {
            LocalSetting.useService(named, true);
            over();
            return;
        }
        if (MainC.mainApp.localService is not { } service || !LocalSetting.needService)
        {
            over();
            return;
        }
        int frame = -1;
        frame = TimeDriver.instance.setFrame(_ =>
        {
            if (service.address == null && service.error == null)
                return;
            TimeDriver.instance.clearFrame(frame);
            if (service.address is { } address)
                LocalSetting.useService(address);
            else
                Ctrl.errorLog("[LocalService] " + service.error);
            over();
        });
    }
}
