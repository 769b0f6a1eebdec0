/*
 * Downloads a 200,000-byte file from an HTTP server inside the test process that can break off an
 * answer, and checks what the next download makes of the piece left on disk. The constructor fills
 * the file and starts `serve`, which runs beside the test until `Dispose` closes the listener. A
 * test sets `_knowsParts` or `_leftToCut` before its first `load`, and afterwards reads in
 * `_askedFrom` where each request wanted to begin.
 */
using System.Net;
using Tarlo.Host;

namespace Tarlo.Tests;

/// <summary>A large file on a bad line comes piece by piece, also when the game is closed in between.</summary>
public sealed class BrokenOffDownloadTests : IDisposable
{
    private const int _size = 200_000, _cut = 80_000;

    private readonly string _folder = Directory.CreateTempSubdirectory("part").FullName;
    private readonly HttpListener _server;
    private readonly string _address;
    private readonly byte[] _file = new byte[_size];
    private readonly List<long> _askedFrom = [];
    /// <summary>
    /// When false, a range is ignored and the whole file goes out with the default status instead
    /// of 206.
    /// </summary>
    private bool _knowsParts = true;
    private int _leftToCut = 1;

    public BrokenOffDownloadTests()
    {
        new Random(1).NextBytes(_file);
        _server = LocalServer.start(out _address);
        _ = serve();
    }

    public void Dispose()
    {
        _server.Close();
        Directory.Delete(_folder, true);
    }

    private async Task serve()
    {
        while (_server.IsListening)
            try
            {
                HttpListenerContext context = await _server.GetContextAsync();
                string? range = context.Request.Headers["Range"];
                // Takes off the leading "bytes=" and the closing dash, so "bytes=80000-" gives
                // 80000. A request without the header counts as one from 0.
                int from = range == null ? 0 : int.Parse(range["bytes=".Length..^1]);
                _askedFrom.Add(from);
                if (from >= _size)
                {
                    context.Response.StatusCode = 416;
                    context.Response.Close();
                    continue;
                }
                if (from > 0 && _knowsParts)
                    context.Response.StatusCode = 206;
                else
                    from = 0;
                context.Response.ContentLength64 = _size - from;
                // The length promised above stays that of all the remaining bytes, so a cut answer
                // is 80,000 of 200,000 and the client can tell that something is missing. With
                // `_leftToCut` at 1 only the first answer is cut.
                bool isCut = _leftToCut-- > 0;
                await context.Response.OutputStream.WriteAsync(_file.AsMemory(from, isCut ? _cut : _size - from));
                await context.Response.OutputStream.FlushAsync();
                if (isCut)
                    context.Response.Abort();
                else
                    context.Response.Close();
            }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
    }

    /// <summary>
    /// Starts a transfer and blocks until it is done, at most ten seconds. The result may carry an
    /// error, which the callers check. The same path each time lets one call find what the previous
    /// one has left.
    /// </summary>
    private Transfer load(string digest)
    {
        var transfer = Transfer.start(_address, limit: _size, part: new PartialFile(_folder + "/sub/file", digest));
        Assert.True(SpinWait.SpinUntil(() => transfer.done, 10_000));
        return transfer;
    }

    [Theory]
    [InlineData("the same file", "same", true, true)]
    [InlineData("a newer one", "other", true, false)]
    [InlineData("a server that sends all or nothing", "same", false, true)]
    public void TheNextOneGoesOnFromThere(string what, string digest, bool knowsParts, bool asksForTheRest)
    {
        _knowsParts = knowsParts;
        Assert.NotNull(load("same").error);
        Transfer second = load(digest);
        // `what` stands on both sides only so that a failure names its case.
        Assert.Equal((what, null), (what, second.error));
        Assert.Equal(_file, second.bytes);
        Assert.Equal(asksForTheRest, _askedFrom[1] > 0);
        Assert.Empty(Directory.GetFiles(_folder, "*", SearchOption.AllDirectories));
    }

    /// <summary>Whatever lies there, the third time at the latest the file comes whole.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    [InlineData(_size)]
    [InlineData(_size * 2)]
    public void ABeginningOfNoUseIsForgotten(int length)
    {
        _leftToCut = 0;
        Directory.CreateDirectory(_folder + "/sub");
        // A part file begins with the digest, here the four bytes of "same", followed by the
        // content so far. Five zeros are a wrong beginning of the right digest; `_size` zeros or
        // more make a request from there run into the 416 above.
        File.WriteAllBytes(_folder + "/sub/file.part", [.. "same"u8, .. new byte[length]]);
        Transfer? last = null;
        for (int i = 0; i < 3 && (last?.error != null || last?.bytes.AsSpan().SequenceEqual(_file) != true); i++)
            last = load("same");
        Assert.Equal(_file, last!.bytes);
    }

    [Fact]
    public void ADiskThatTakesNothingCostsOnlyTheBeginning()
    {
        // A plain file named "sub" stands where the folder would have to be, so no piece can be
        // kept and both requests begin at 0.
        File.WriteAllText(_folder + "/sub", "in the way");
        Assert.NotNull(load("same").error);
        Assert.Equal(_file, load("same").bytes);
        Assert.Equal([0, 0], _askedFrom);
    }
}
