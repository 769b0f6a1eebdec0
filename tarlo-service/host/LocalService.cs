using System.Net;
using TarloEngine;

namespace Tarlo.Service.Host;

/// <summary>The service inside the game's own process, for players who name no other.</summary>
/// <param name="settingsFile">The game's settings, which hold the keys.</param>
/// <param name="meeting">Where friends reach it too; without it the service is for this game alone.</param>
public sealed class LocalService(string dataFolder, string? contentFolder, string settingsFile, IPEndPoint? meeting = null) : ILocalService
{
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(2);

    /// <summary>In which a friend still asks, and learns that this player has left.</summary>
    private static readonly TimeSpan _farewell = TimeSpan.FromSeconds(0.6);

    private Task<OnlineService>? _starting;

    public string? address => _starting is { IsCompletedSuccessfully: true } done ? done.Result.address : null;

    public bool isShared => meeting != null;

    public string? error => _starting?.Exception?.InnerException?.Message;

    public void start() => _starting ??= Task.Run(() => OnlineService.startAsync(new ServiceOptions
    {
        endPoint = meeting ?? new IPEndPoint(IPAddress.Loopback, 0),
        isPrivate = !isShared,
        dataFolder = dataFolder,
        contentFolder = contentFolder,
        keys = ServiceKeys.read(settingsFile),
    }));

    public void stop()
    {
        if (_starting is not { } starting)
            return;
        _starting = null;
        if (isShared)
            Thread.Sleep(_farewell);
        Task.Run(async () => await (await starting).DisposeAsync()).ContinueWith(end => end.Exception).Wait(_patience);
    }
}
