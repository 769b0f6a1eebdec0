using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Tarlo.Service.Host;

/// <summary>Lets each machine have a part of the connections at a time: whoever opens thousands takes no place from the others.</summary>
/// <param name="most">For each address. A game keeps two or three.</param>
internal sealed class Doorkeeper(int most)
{
    /// <summary>One machine may have many addresses, and the game needs files and memory of its own.</summary>
    private const int _mostInAll = 5000;

    private readonly Lock _lock = new();
    private readonly Dictionary<IPAddress, int> _inside = [];
    private int _all;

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
            if (inside >= most || _all >= _mostInAll)
                return false;
            _inside[machine] = inside + 1;
            _all++;
            return true;
        }
    }

    private void leave(IPAddress machine)
    {
        lock (_lock)
        {
            _all--;
            if (--_inside[machine] == 0)
                _inside.Remove(machine);
        }
    }
}
