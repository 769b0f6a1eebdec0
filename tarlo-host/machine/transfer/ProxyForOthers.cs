using System.Net;

namespace Tarlo.Host;

/// <summary>The system's proxy, for everybody but this machine: a proxy elsewhere would look for the address on its own.</summary>
internal sealed class ProxyForOthers : IWebProxy
{
    private static IWebProxy system => HttpClient.DefaultProxy;

    public ICredentials? Credentials
    {
        get => system.Credentials;
        set => system.Credentials = value;
    }

    public Uri? GetProxy(Uri destination) => IsBypassed(destination) ? null : system.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || system.IsBypassed(host);
}
