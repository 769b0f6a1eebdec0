using System.Net;
using Tarlo.Host;

namespace TarloEngine;

/// <summary>Finds out whom this game asks: its own online service, or one that was named.</summary>
internal static class LocalServiceStarter
{
    /// <summary>Milliseconds after which the game goes on without it.</summary>
    private const int _patience = 10_000;

    private static string? named => MainC.mainApp.serviceAddress;

    /// <summary>Ends in one call, when that is known.</summary>
    public static void start(Action over)
    {
        if (MainC.mainApp.localService is not { } service)
        {
            if (named != null)
                LocalSetting.useService(named, isOwn: false);
            over();
            return;
        }
        greet(() => service.address, () => service.error, (fault, _) =>
        {
            if (fault == null)
                LocalSetting.useService(service.address!, isOwn: true);
            else
                Ctrl.errorLog("[LocalService] " + fault);
            findNamed(service, over);
        });
    }

    /// <summary>
    /// A service that somebody runs by itself offers everything. A friend's game has duels only, and refuses to tell its time: the own
    /// service does the rest.
    /// </summary>
    private static void findNamed(ILocalService service, Action over)
    {
        if (named == null)
        {
            over();
            return;
        }
        greet(static () => named, static () => null, (fault, status) =>
        {
            if (fault != null && status != (int)HttpStatusCode.MisdirectedRequest)
            {
                LauncherDialog.show(SharedAddress.tellSilence(named), "", "重试", "先自己玩", () => findNamed(service, over), over);
                return;
            }
            if (fault == null)
            {
                LocalSetting.useService(named!, isOwn: false);
                service.stop();
            }
            over();
        });
    }

    /// <summary>Asks an address for its time as soon as it is known. Tells what went wrong, and the status of the answer.</summary>
    private static void greet(Func<string?> getAddress, Func<string?> getFault, Action<string?, int> over)
    {
        int frame = -1;
        long start = Environment.TickCount64;
        Transfer? greeting = null;
        frame = TimeDriver.instance.setFrame(_ =>
        {
            if (getAddress() is { } there)
                greeting ??= Transfer.start(there + LocalSetting.timePath);
            string? fault = getFault() ?? greeting?.error ?? (Environment.TickCount64 - start > _patience ? "超时" : null);
            if (fault == null && greeting is not { done: true })
                return;
            TimeDriver.instance.clearFrame(frame);
            if (fault == null && !DateControl.isTime(greeting!.text))
                fault = "不是时间服务器";
            greeting?.Dispose();
            over(fault, greeting?.status ?? 0);
        });
    }
}
