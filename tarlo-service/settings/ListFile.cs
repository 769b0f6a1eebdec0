using System.Text.Json;
using Tarlo.Host;
using Tarlo.Service.Endpoints;
using Tarlo.Service.Host;

namespace Tarlo.Service.Settings;

/// <summary>
/// A JSON file that its keeper edits while the service runs: written with a first content, read again whenever it
/// has changed. A mistake in it is logged, and the last good content goes on, also after a restart.
/// </summary>
internal sealed class ListFile<T> where T : class
{
    private static readonly JsonSerializerOptions _json = new(Reply.json)
    {
        WriteIndented = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    private readonly string _path;
    private readonly SealedCopy _lastGood;
    private readonly ServiceLog _log;
    private readonly Lock _lock = new();
    private DateTime _readTime;
    private T _content;

    public ListFile(string folder, string name, Func<T> makeDefault, ServiceLog log)
    {
        _path = Path.Combine(folder, name);
        _lastGood = new SealedCopy(_path);
        _log = log;
        _lastGood.read(out byte[] text, out _);
        if (text.Length == 0)
            text = JsonSerializer.SerializeToUtf8Bytes(makeDefault(), _json);
        _content = parse(text);
        if (!Path.Exists(_path) && WholeFile.write(_path, text, out string error) != FileState.Done)
            _log.write($"{name}: {error}");
    }

    public T read()
    {
        lock (_lock)
        {
            try
            {
                var time = File.GetLastWriteTimeUtc(_path);
                if (time != _readTime)
                {
                    byte[] text = File.ReadAllBytes(_path);
                    // Only now: a file that its editor still holds is asked for again.
                    _readTime = time;
                    _content = parse(text);
                    _lastGood.write(text, [], true, out _);
                }
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
            {
                _log.write($"{Path.GetFileName(_path)} can't be read, the last good content stays: {e.Message}");
            }
            return _content;
        }
    }

    private static T parse(byte[] text) => JsonSerializer.Deserialize<T>(text, _json) ?? throw new JsonException("there is nothing in it");
}
