using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Net.Http.Headers;
using System.Text;

namespace Tarlo.Host;

/// <summary>
/// One exchange with another machine, or the reading of a local file by its "file:///" address. It runs by itself;
/// the caller looks at it once a frame, and nothing calls back from another thread.
/// </summary>
public sealed class Transfer : IDisposable
{
    private const string _filePrefix = "file:///";
    private const int _blockSize = 16 * 1024;

    /// <summary>A part of a file can only be gone on with when it came as it is, so the second client has nothing packed for the way.</summary>
    private static readonly HttpClient _client = makeClient(DecompressionMethods.All), _plainClient = makeClient(DecompressionMethods.None);

    private static HttpClient makeClient(DecompressionMethods unpacked) => new(new SocketsHttpHandler
    {
        ConnectTimeout = TimeSpan.FromSeconds(15),
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        AutomaticDecompression = unpacked,
        Proxy = new ProxyForOthers(),
    })
    {
        // The callers count the time: each has its own idea of how long is too long.
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private readonly CancellationTokenSource _stop = new();
    private readonly long _limit;
    private readonly PartialFile? _part;
    private long _received;
    private volatile bool _done;

    /// <summary>Finished, well or not.</summary>
    public bool done => _done;

    /// <summary>What went wrong; null while it runs and after a success. A status of 400 or more is an error.</summary>
    public string? error { get; private set; }

    /// <summary>The status of the answer; 0 when none came.</summary>
    public int status { get; private set; }

    public long bytesReceived => Interlocked.Read(ref _received);

    public byte[] bytes { get; private set; } = [];

    public string text => Encoding.UTF8.GetString(bytes);

    private Transfer(long limit, PartialFile? part = null) => (_limit, _part) = (limit, part);

    /// <summary>Starts an exchange: with a body it is a POST, else a GET. A bad address ends it with an error text.</summary>
    /// <param name="limit">The most bytes that are taken in; more is an error.</param>
    /// <param name="part">Keeps what has come if it breaks off, and has the beginning if it did so before.</param>
    public static Transfer start(string address, byte[]? body = null, IEnumerable<KeyValuePair<string, string>>? headers = null, long limit = long.MaxValue, PartialFile? part = null)
    {
        var transfer = new Transfer(limit, part);
        if (address.StartsWith(_filePrefix, StringComparison.Ordinal))
            transfer.readLocal(address[_filePrefix.Length..]);
        else if (isWebAddress(address, out var uri))
            transfer.run(() => transfer.exchange(uri, body, headers?.ToArray() ?? []), Machine.current.waitsForReplies);
        else
            transfer.fail("not a web address");
        return transfer;
    }

    /// <summary>For addresses that came from a service or another player: only http and https, and never without a limit.</summary>
    public static Transfer startForeign(string? address, long limit)
    {
        if (isWebAddress(address, out _))
            return start(address!, limit: limit);
        var transfer = new Transfer(limit);
        transfer.fail("not a web address");
        return transfer;
    }

    public static bool isWebAddress(string? address, [NotNullWhen(true)] out Uri? uri) =>
        Uri.TryCreate(address, UriKind.Absolute, out uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    /// <summary>Ends it, if it still runs, and lets its bytes go.</summary>
    public void Dispose()
    {
        _stop.Cancel();
        bytes = [];
    }

    /// <param name="atOnce">Ends before this returns, for runs that must be alike every time.</param>
    private void run(Func<Task> work, bool atOnce)
    {
        Task running = Task.Run(() => guard(work));
        if (atOnce)
            running.Wait();
    }

    private async Task guard(Func<Task> work)
    {
        try
        {
            await work();
        }
        catch (Exception e)
        {
            // Whatever it was: somebody waits for the end.
            error = e.Message;
        }
        _done = true;
    }

    private void fail(string text)
    {
        error = text;
        _done = true;
    }

    private void readLocal(string path) => run(() => readFile(path), Machine.current.readsAtOnce);

    private async Task exchange(Uri address, byte[]? body, KeyValuePair<string, string>[] headers)
    {
        using var request = new HttpRequestMessage(body == null ? HttpMethod.Get : HttpMethod.Post, address);
        if (body != null)
            request.Content = new ByteArrayContent(body);
        foreach (var (name, value) in headers)
            if (!request.Headers.TryAddWithoutValidation(name, value))
                request.Content?.Headers.TryAddWithoutValidation(name, value);
        using PartialFile? part = _part;
        byte[] known = part?.open() ?? [];
        if (known.Length > 0)
            request.Headers.Range = new RangeHeaderValue(known.Length, null);
        using var answer = await (part == null ? _client : _plainClient).SendAsync(request, HttpCompletionOption.ResponseHeadersRead, _stop.Token);
        status = (int)answer.StatusCode;
        if (answer.StatusCode != HttpStatusCode.PartialContent)
            known = [];
        await using (var stream = await answer.Content.ReadAsStreamAsync(_stop.Token))
            await take(stream, answer.Content.Headers.ContentLength, known, status < 400 ? part : null);
        if (status >= 400)
            error = $"HTTP {status} {answer.ReasonPhrase}";
        // Whole, or nothing that it could go on from.
        if (status < 400 || answer.StatusCode == HttpStatusCode.RequestedRangeNotSatisfiable)
            part?.remove();
    }

    private async Task readFile(string path)
    {
        await using var stream = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read, 1, true);
        await take(stream, stream.Length, []);
    }

    private async Task take(Stream stream, long? length, byte[] known, PartialFile? part = null)
    {
        // A beginning with which it comes to this is of no use.
        if (known.Length + length > _limit)
        {
            part?.begin();
            throw new IOException("more bytes than allowed");
        }
        using var all = new MemoryStream((int)Math.Min(known.Length + length ?? 0, int.MaxValue));
        all.Write(known);
        Interlocked.Exchange(ref _received, known.Length);
        if (known.Length == 0)
            part?.begin();
        byte[] block = new byte[_blockSize];
        int count;
        while ((count = await stream.ReadAsync(block, _stop.Token)) > 0)
        {
            if (Interlocked.Add(ref _received, count) > _limit)
                throw new IOException("more bytes than allowed");
            all.Write(block, 0, count);
            part?.add(block.AsMemory(0, count));
        }
        bytes = all.Length == all.Capacity ? all.GetBuffer() : all.ToArray();
    }
}
