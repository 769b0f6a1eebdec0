using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Tarlo.Service.Host;

/// <summary>Lets each machine have a few connections at a time: whoever opens thousands takes no place from the others.</summary>
internal sealed class Doorkeeper
{
    /// <summary>A game keeps two or three, and some may play behind one address.</summary>
    private const int _most = 50;

    private readonly Lock _lock = new();
    private readonly Dictionary<IPAddress, int> _inside = [];

    public ConnectionDelegate guard(ConnectionDelegate next) => async connection =>
    {
        IPAddress machine = (connection.RemoteEndPoint as IPEndPoint)?.Address ?? IPAddress.None;
        if (!enter(machine))
            return;
        try
        {
            await next(connection);
        }
        finally
        {
            leave(machine);
        }
    };

    private bool enter(IPAddress machine)
    {
        lock (_lock)
        {
            int inside = _inside.GetValueOrDefault(machine);
            if (inside >= _most)
                return false;
            _inside[machine] = inside + 1;
            return true;
        }
    }

    private void leave(IPAddress machine)
    {
        lock (_lock)
            if (--_inside[machine] == 0)
                _inside.Remove(machine);
    }
}
