/*
 * Checks how a typed address is completed to a full URL, and when this machine may serve an
 * address itself. `findOwnPlace` gives the end point to listen on, or null if the port is taken or
 * the host is another machine.
 */
using System.Net;
using System.Net.Sockets;

namespace Tarlo.Tests;

public class SharedAddressTests
{
    /// <summary>
    /// What is missing is filled in: the scheme http, port 5180 and the brackets of an IPv6
    /// address. A trailing slash goes, and an address with https stays without a port.
    /// </summary>
    [Theory]
    [InlineData("192.168.1.20", "http://192.168.1.20:5180")]
    [InlineData("192.168.1.20:6000", "http://192.168.1.20:6000")]
    [InlineData("http://192.168.1.20:5180/", "http://192.168.1.20:5180")]
    [InlineData("fd00::2", "http://[fd00::2]:5180")]
    [InlineData("[fd00::2]:6000", "http://[fd00::2]:6000")]
    [InlineData("https://duels.example", "https://duels.example")]
    public void TheMachineAloneWillDo(string typed, string address) => Assert.Equal(address, SharedAddress.complete(typed));

    /// <summary>Two games of one machine may name it too: the second one finds the first.</summary>
    [Fact]
    public void OnlyTheOwnAddressIsServedAndOnlyOnce()
    {
        // Port 0 lets the system choose a free one. While this listener holds it, the address
        // counts as served by another game.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        int port = ((IPEndPoint)listener.LocalEndpoint).Port;
        Assert.Null(SharedAddress.findOwnPlace("http://127.0.0.1:" + port));
        listener.Stop();
        Assert.Equal(new IPEndPoint(IPAddress.Loopback, port), SharedAddress.findOwnPlace("http://127.0.0.1:" + port));
        Assert.Equal(new IPEndPoint(IPAddress.Loopback, port), SharedAddress.findOwnPlace("http://localhost:" + port));
        // The machine's own name is served on all its interfaces, while the loopback names stay on
        // loopback.
        Assert.Equal(new IPEndPoint(IPAddress.Any, port), SharedAddress.findOwnPlace($"http://{Dns.GetHostName()}:{port}"));
        Assert.Null(SharedAddress.findOwnPlace("http://192.0.2.1:" + port));
        Assert.Null(SharedAddress.findOwnPlace("http://duels.example:" + port));
    }
}
