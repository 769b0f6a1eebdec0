using System.Net;
using System.Net.Sockets;
using Tarlo.Host;

namespace Tarlo.Tests;

public sealed class TransferTests : IDisposable
{
    private readonly IWebProxy _before = HttpClient.DefaultProxy;
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);

    public TransferTests()
    {
        _listener.Start();
        HttpClient.DefaultProxy = new WebProxy("127.0.0.1", port);
    }

    private int port => ((IPEndPoint)_listener.LocalEndpoint).Port;

    public void Dispose()
    {
        HttpClient.DefaultProxy = _before;
        _listener.Dispose();
    }

    /// <summary>Who asks a proxy names the whole address, who asks the other side itself only the path.</summary>
    [Theory]
    [InlineData("http://127.0.0.1:{0}/a", "/a")]
    [InlineData("http://localhost:{0}/a", "/a")]
    [InlineData("http://elsewhere.invalid/a", "http://elsewhere.invalid/a")]
    public async Task a_proxy_is_asked_for_everybody_but_this_machine(string address, string asked)
    {
        using var host = new HeadlessMachine();
        using Transfer transfer = Transfer.start(string.Format(address, port));
        using TcpClient client = await _listener.AcceptTcpClientAsync(new CancellationTokenSource(10_000).Token);
        using var request = new StreamReader(client.GetStream());
        Assert.Equal($"GET {asked} HTTP/1.1", await request.ReadLineAsync());
    }
}
