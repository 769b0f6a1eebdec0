using System.Net;
using System.Net.Sockets;
using TarloEngine;

namespace Tarlo.Service.Host;

/// <summary>The service inside the game's own process.</summary>
/// <param name="settingsFile">The game's settings, which hold the keys.</param>
/// <param name="duelPlace">Where friends find its duels, and nothing else; without it the service is for this game alone.</param>
public sealed class LocalService(string dataFolder, string? contentFolder, string settingsFile, IPEndPoint? duelPlace = null) : ILocalService
{
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(2);

    /// <summary>In which a friend still asks, and learns that this player has left.</summary>
    private static readonly TimeSpan _farewell = TimeSpan.FromSeconds(0.6);

    private Task<OnlineService>? _starting;

    public string? address => _starting is { IsCompletedSuccessfully: true } done ? done.Result.address : null;

    public string? error => _starting?.Exception?.InnerException?.Message;

    public void start() => _starting ??= Task.Run(async () =>
    {
        try
        {
            return await startAsync(duelPlace);
        }
        catch (Exception e) when (duelPlace != null && e is IOException or SocketException)
        {
            // Another game of this machine was quicker: friends meet there.
            return await startAsync(null);
        }
    });

    private Task<OnlineService> startAsync(IPEndPoint? duels) => OnlineService.startAsync(new ServiceOptions
    {
        isPrivate = true,
        duelPlace = duels,
        dataFolder = dataFolder,
        contentFolder = contentFolder,
        keys = ServiceKeys.read(settingsFile),
    });

    public void stop()
    {
        if (_starting is not { } starting)
            return;
        _starting = null;
        if (duelPlace != null)
            Thread.Sleep(_farewell);
        Task.Run(async () => await (await starting).DisposeAsync()).ContinueWith(end => end.Exception).Wait(_patience);
    }
}
