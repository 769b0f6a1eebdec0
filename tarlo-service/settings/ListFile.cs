using System.Text.Json;
using Tarlo.Service.Endpoints;
using Tarlo.Service.Host;

namespace Tarlo.Service.Settings;

/// <summary>
/// A JSON file that its keeper edits while the service runs: written with a first content, read again whenever it
/// has changed. A mistake in it is logged, and the last good content goes on.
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
    private readonly ServiceLog _log;
    private readonly Lock _lock = new();
    private DateTime _readTime;
    private T _content;

    public ListFile(string folder, string name, Func<T> makeDefault, ServiceLog log)
    {
        _path = Path.Combine(folder, name);
        _log = log;
        _content = makeDefault();
        if (!File.Exists(_path))
            File.WriteAllText(_path, JsonSerializer.Serialize(_content, _json));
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
                    string text = File.ReadAllText(_path);
                    // Only now: a file that its editor still holds is asked for again.
                    _readTime = time;
                    _content = JsonSerializer.Deserialize<T>(text, _json) ?? _content;
                }
            }
            catch (Exception e) when (e is IOException or JsonException)
            {
                _log.write($"{Path.GetFileName(_path)} can't be read, the last good content stays: {e.Message}");
            }
            return _content;
        }
    }
}
