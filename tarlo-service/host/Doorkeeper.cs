using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Connections;

namespace Tarlo.Service.Host;

/// <summary>
/// Lets each home have as many connections at a time as there are places left. So a single one gets half of them, and whoever opens
/// thousands, from several as well, leaves some for the others.
/// </summary>
internal sealed class Doorkeeper(int places)
{
    private readonly Lock _lock = new();
    private readonly Dictionary<IPAddress, int> _inside = [];
    private int _free = places;

    public ConnectionDelegate guard(ConnectionDelegate next) => async connection =>
    {
        IPAddress home = findHome((connection.RemoteEndPoint as IPEndPoint)?.Address ?? IPAddress.None);
        if (!enter(home))
            return;
        try
        {
            await next(connection);
        }
        finally
        {
            leave(home);
        }
    };

    /// <summary>A machine may take as many IPv6 addresses as it likes, but their first half stays that of its network.</summary>
    private static IPAddress findHome(IPAddress address)
    {
        if (address.AddressFamily != AddressFamily.InterNetworkV6 || address.IsIPv4MappedToIPv6)
            return address;
        byte[] bytes = address.GetAddressBytes();
        Array.Clear(bytes, bytes.Length / 2, bytes.Length / 2);
        return new IPAddress(bytes);
    }

    private bool enter(IPAddress home)
    {
        lock (_lock)
        {
            int inside = _inside.GetValueOrDefault(home);
            if (inside >= _free)
                return false;
            _inside[home] = inside + 1;
            _free--;
            return true;
        }
    }

    private void leave(IPAddress home)
    {
        lock (_lock)
        {
            _free++;
            if (--_inside[home] == 0)
                _inside.Remove(home);
        }
    }
}
