namespace TarloEngine;

/// <summary>A text that isn't JSON, or holds a value of the wrong kind; the message names the member.</summary>
public sealed class JsonFormatException(string path, Exception? reason)
    : Exception(path == "" ? reason?.Message : $"\"{path}\": {reason?.Message}", reason)
{
    public string path { get; } = path;
}
