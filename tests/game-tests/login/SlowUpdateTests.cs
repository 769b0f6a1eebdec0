/*
 * Starts the game again and again against a small content server in this process, which can stall
 * or keep silent. The constructor makes a package that points to the server and offers version 2;
 * serve takes the requests and answer sends the files. The tests set _isSlow and _silent between
 * two calls of play, and all starts of a test share one data folder, so that what one start has
 * fetched is there for the next.
 */
using System.Net;
using Tarlo.Host;
using Tarlo.Toolkit;

namespace Tarlo.Tests;

/// <summary>On a slow line nobody has to wait for an update, and each start brings it nearer.</summary>
public sealed class SlowUpdateTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("slow").FullName;
    private readonly HttpListener _server;
    /// <summary>
    /// Answers that are held back wait for this; it is completed only in Dispose.
    /// </summary>
    private readonly TaskCompletionSource _end = new();
    private bool _isSlow = true;
    /// <summary>
    /// A path that ends with this gets no answer before the end of the test.
    /// </summary>
    private string _silent = "none";
    /// <summary>
    /// The byte from which the last unhindered answer with the bundle began; 0 if the whole bundle
    /// was asked for.
    /// </summary>
    private long _goneOnFrom;

    public SlowUpdateTests()
    {
        _server = LocalServer.start(out string address);
        SmallUpdate.release(_folder + "/package");
        string settings = _folder + "/package/setting.json";
        // Replace changes nothing if the setting isn't written exactly like this, and the game
        // would then not hear of this server.
        File.WriteAllText(settings, File.ReadAllText(settings).Replace("\"cdnURL\": \"\"", $"\"cdnURL\": \"{address[..^1]}\""));
        SmallUpdate.publish(_folder + "/cdn", _folder + "/package", 2, "desktop");
        _ = serve();
    }

    /// <summary>
    /// The held answers are let go first, then the listener closes, which ends serve, and the
    /// folder goes last because answers read from it.
    /// </summary>
    public void Dispose()
    {
        _end.SetResult();
        _server.Close();
        Directory.Delete(_folder, true);
    }

    /// <summary>
    /// Answers are not awaited here, so one that is held back doesn't keep the next request
    /// waiting. Closing the listener makes the pending call throw, and that ends the loop.
    /// </summary>
    private async Task serve()
    {
        while (_server.IsListening)
            try
            {
                HttpListenerContext context = await _server.GetContextAsync();
                _ = answer(context.Request, context.Response);
            }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
    }

    /// <summary>Half of the bundle, and the rest some day.</summary>
    private async Task answer(HttpListenerRequest request, HttpListenerResponse response)
    {
        string path = request.Url!.AbsolutePath;
        if (path.EndsWith(_silent, StringComparison.Ordinal))
            await _end.Task;
        byte[] file = File.ReadAllBytes(_folder + "/cdn" + path);
        if (!path.EndsWith(SmallUpdate.bundle, StringComparison.Ordinal))
        {
            response.Close(file, false);
            return;
        }
        // Reads only ranges with an open end: "bytes=500-" gives 500, and a file of 1000 bytes is
        // then answered with 206 and a length of 500.
        int from = request.Headers["Range"] is { } range ? int.Parse(range["bytes=".Length..^1]) : 0;
        (response.StatusCode, response.ContentLength64) = (from > 0 ? 206 : 200, file.Length - from);
        if (_isSlow)
        {
            // The full length is already promised, so the game goes on waiting after this half.
            // Without the flush the half might not leave the buffer.
            await response.OutputStream.WriteAsync(file.AsMemory(0, file.Length / 2));
            await response.OutputStream.FlushAsync();
            await _end.Task;
            return;
        }
        _goneOnFrom = from;
        response.Close(file[from..], false);
    }

    /// <summary>Answers the version that is played.</summary>
    /// <param name="way">Goes past the wait with this text; any other is only as long as this machine is busy.</param>
    private int play(string way = "")
    {
        // Without a text there is no wait to go past, and it counts as done from the beginning.
        bool isTaken = way == "";
        using var game = new RunningGame(_folder + "/data", _folder + "/package");
        game.waitFor(() =>
        {
            if (!isTaken && game.sees(way) && Hand.reaches("StartPanel/first"))
                isTaken = true;
            else if (!game.sees("用户协议"))
            {
                // The frames' time runs ahead of the server's.
                Thread.Sleep(2);
                return game.isRunning;
            }
            RunningGame.answer();
            return false;
        });
        // Fails if the game began without ever showing the wait that the test is about.
        Assert.True(isTaken);
        return ResourceInfoControl.getVersion()!.resourceVersion;
    }

    [Fact]
    public void TheGameCanBeginWithoutItAndTheNextStartGoesOn()
    {
        Assert.Equal(1, play("正在更新"));
        _isSlow = false;
        Assert.Equal(2, play());
        // The offered bundle is two bytes longer than the package's, since version 2 adds two, so
        // its half lies one byte further on; the tolerance of 10 covers that.
        Assert.Equal(new FileInfo(_folder + "/package/" + SmallUpdate.bundle).Length / 2, _goneOnFrom, 10.0);
    }

    /// <summary>
    /// Each row silences one file, told apart by the end of its path: the two files.txt differ only
    /// in their folder. "linux" stands for whatever system the test runs on and is replaced by its
    /// name.
    /// </summary>
    [Theory]
    [InlineData("/clientVersion.bin")]
    [InlineData("/linux/files.txt")]
    [InlineData("/resource_2/files.txt")]
    [InlineData("/versionInfo.bin")]
    public void NorDoesAServerThatSaysNothingKeepAnybody(string silent)
    {
        (_silent, _isSlow) = (silent.Replace("linux", PlatformId.nameOf(PlatformId.current)), false);
        Assert.Equal(1, play("正在检查更新"));
        _silent = "none";
        Assert.Equal(2, play());
    }
}
