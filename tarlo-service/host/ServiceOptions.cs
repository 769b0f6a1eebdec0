using System.Net;

namespace Tarlo.Service.Host;

/// <summary>All that the service takes from whoever starts it; it looks at no environment and no working folder.</summary>
public sealed class ServiceOptions
{
    /// <summary>Where it listens; port 0 takes a free one.</summary>
    public IPEndPoint endPoint { get; init; } = new(IPAddress.Loopback, 0);

    /// <summary>Only programs of this machine ask, and by its own names: a web page that has lent itself this address gets no answer.</summary>
    public bool isPrivate { get; init; }

    /// <summary>A second place, where other machines find duels and nothing else; null for none.</summary>
    public IPEndPoint? duelPlace { get; init; }

    /// <summary>Where the service keeps its database, its lists and its logs.</summary>
    public required string dataFolder { get; init; }

    /// <summary>The published content that installed games fetch; null for none.</summary>
    public string? contentFolder { get; init; }

    /// <summary>Requests signed with other keys are refused.</summary>
    public required ServiceKeys keys { get; init; }

    /// <summary>Unix time in milliseconds.</summary>
    public Func<long> clock { get; init; } = () => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();

    /// <summary>Milliseconds that only go on, whatever happens to the machine's clock.</summary>
    public Func<long> timer { get; init; } = () => Environment.TickCount64;
}
