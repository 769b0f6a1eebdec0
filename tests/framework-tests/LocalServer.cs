using System.Net;

namespace Tarlo.Tests;

/// <summary>A web server for one test, on a port that is free.</summary>
internal static class LocalServer
{
    public static HttpListener start(out string address)
    {
        for (int port = 23400; ; port++)
        {
            // One that couldn't start is closed for good.
            var server = new HttpListener();
            server.Prefixes.Add(address = $"http://127.0.0.1:{port}/");
            try
            {
                server.Start();
                return server;
            }
            catch (HttpListenerException) when (port < 23500)
            {
            }
        }
    }
}
