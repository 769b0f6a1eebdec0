/*
 * Sends requests through SimpleHttpRequest to a listener in the same process and compares the text
 * or error that comes back. The constructor starts the serving loop without awaiting it, and the
 * test moves frames until an answer arrives. Closing the listener in Dispose makes the pending
 * wait throw, which ends the loop.
 */
using System.Net;
using System.Text;

namespace Tarlo.Tests;

/// <summary>Whatever a server does, each request ends in exactly one call.</summary>
public class HttpTests : IDisposable
{
    private readonly RunningFramework _running = new();
    private readonly HttpListener _server;
    private readonly string _address;

    public HttpTests()
    {
        _server = LocalServer.start(out _address);
        _ = serve();
    }

    public void Dispose()
    {
        _server.Close();
        _running.Dispose();
    }

    private async Task serve()
    {
        while (_server.IsListening)
            try
            {
                HttpListenerContext context = await _server.GetContextAsync();
                string path = context.Request.Url!.AbsolutePath;
                // Neither answered nor closed, so the client sees an open connection until its own
                // time limit strikes.
                if (path == "/silent")
                    continue;
                context.Response.StatusCode = path == "/broken" ? 500 : 200;
                context.Response.Close(Encoding.UTF8.GetBytes("hello"), false);
            }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
    }

    [Theory]
    [InlineData("fine", "hello", null)]
    [InlineData("broken", null, "500")]
    [InlineData("silent", null, "超时")]
    [InlineData("not an address", null, "address")]
    public void EachRequestHasOneAnswer(string path, string? text, string? error)
    {
        var answers = new List<(string? text, string? error)>();
        // A path with a space is used as the whole address and fails without reaching the
        // listener. Both callbacks write to one list, so a success followed by an error would show
        // as two entries.
        SimpleHttpRequest.httpRequest(path.Contains(' ') ? path : _address + path, HttpMethodType.Get, null, content => answers.Add((content, null)), reason => answers.Add((null, reason)));
        // At most 3000 rounds: "silent" gets up to 3000 seconds of frame time without sleeping,
        // the others about a millisecond of real time per round.
        for (int i = 0; i < 3000 && answers.Count == 0; i++)
        {
            // The silent one has to run into its limit; the others get real time.
            _running.host.frame(path == "silent" ? 1000 : 1);
            Thread.Sleep(path == "silent" ? 0 : 1);
        }
        // More frames after the first answer give a wrong second one the chance to arrive before
        // Assert.Single counts.
        _running.host.run(200);
        (string? got, string? reason) = Assert.Single(answers);
        Assert.Equal(text, got);
        if (error != null)
            Assert.Contains(error, reason);
    }
}
