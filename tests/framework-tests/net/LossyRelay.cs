/*
 * Passes datagrams both ways between one client and the server, so that KCP has losses and doubles
 * to repair. `relayAll` waits for the client's first datagram to learn its address, then one
 * `relay` loop runs for each direction. Both loops count in the shared `_count`, and they end when
 * `Dispose` closes the sockets under them.
 */
using System.Net;
using System.Net.Sockets;

namespace Tarlo.Tests;

/// <summary>Stands between a client and the server, loses every fifth datagram and doubles every seventh.</summary>
internal sealed class LossyRelay : IDisposable
{
    private readonly Socket _toClient = bind();
    private readonly Socket _toServer = bind();
    private int _count;

    /// <summary>What the client has sent first.</summary>
    public volatile byte[] firstDatagram = null!;

    public LossyRelay(int serverPort)
    {
        _toServer.Connect(IPAddress.Loopback, serverPort);
        new Thread(relayAll) { IsBackground = true }.Start();
    }

    public int port => ((IPEndPoint)_toClient.LocalEndPoint!).Port;

    private static Socket bind()
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { ReceiveBufferSize = 1 << 20 };
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        return socket;
    }

    public void Dispose()
    {
        _toClient.Dispose();
        _toServer.Dispose();
    }

    private void relayAll()
    {
        byte[] bytes = new byte[65536];
        EndPoint client = new IPEndPoint(IPAddress.Any, 0);
        try
        {
            // The client speaks first, and is the only one.
            int count = _toClient.ReceiveFrom(bytes, ref client);
            firstDatagram = bytes[..count];
            // Fixes the socket to this client, so `relay` can use plain `Receive` and `Send`. The
            // first datagram itself isn't passed on; the client has to send it again.
            _toClient.Connect(client);
            new Thread(() => relay(_toServer, _toClient)) { IsBackground = true }.Start();
            relay(_toClient, _toServer);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
        }
    }

    private void relay(Socket from, Socket to)
    {
        byte[] bytes = new byte[65536];
        try
        {
            while (true)
            {
                int length = from.Receive(bytes);
                // One count for both directions, so which datagrams are hit depends on how they
                // interleave. The 14th goes twice; the 35th is dropped, as the test for five comes
                // first.
                int count = Interlocked.Increment(ref _count);
                if (count % 5 == 0)
                    continue;
                to.Send(bytes, length, SocketFlags.None);
                if (count % 7 == 0)
                    to.Send(bytes, length, SocketFlags.None);
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
        }
    }
}
