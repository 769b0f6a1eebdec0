using Tarlo.Host;

namespace TarloEngine;

/// <summary>Brings up the game's own online service where the settings name no other.</summary>
internal static class LocalServiceStarter
{
    /// <summary>Milliseconds after which the game goes on without it.</summary>
    private const int _patience = 10_000;

    /// <summary>Ends in one call, when it has answered or won't.</summary>
    public static void start(Action over)
    {
        string? named = MainC.mainApp.serviceAddress;
        if (!MainC.mainApp.usesLocalService && named != null)
        {
            LocalSetting.useService(named, isOwn: false, all: true);
            over();
            return;
        }
        if (MainC.mainApp.localService is not { } service || !service.isShared && !LocalSetting.needService)
        {
            over();
            return;
        }
        int frame = -1;
        long start = Environment.TickCount64;
        Transfer? greeting = null;
        frame = TimeDriver.instance.setFrame(_ =>
        {
            if (service.address is { } there)
                greeting ??= Transfer.start(there + LocalSetting.timePath);
            string? fault = service.error ?? greeting?.error ?? (Environment.TickCount64 - start > _patience ? "超时" : null);
            if (fault == null && greeting is not { done: true })
                return;
            TimeDriver.instance.clearFrame(frame);
            greeting?.Dispose();
            if (fault == null)
                LocalSetting.useService(service.address!, isOwn: true, all: service.isShared);
            else
                Ctrl.errorLog("[LocalService] " + fault);
            // Another game of this machine was quicker.
            if (fault != null && named != null)
                LocalSetting.useService(named, isOwn: false, all: true);
            over();
        });
    }
}
