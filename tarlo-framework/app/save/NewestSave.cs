namespace TarloEngine;

/// <summary>
/// A player's newest text on its way from the main thread to the one that writes it. Of its two buffers one takes texts in, and
/// the other stays untouched until it is written. On a slow disk a newer text replaces one that still waits, so that neither
/// memory nor the wait at the end grows.
/// </summary>
public sealed class NewestSave(string path)
{
    private readonly Lock _exchange = new();
    private MemoryStream _waiting = new(), _taken = new();

    public string path { get; } = path;

    public void put(ReadOnlySpan<byte> text)
    {
        lock (_exchange)
        {
            _waiting.SetLength(0);
            _waiting.Write(text);
        }
    }

    /// <summary>The newest text, good until the next call; empty when it has been taken already.</summary>
    public ReadOnlySpan<byte> take()
    {
        lock (_exchange)
        {
            (_taken, _waiting) = (_waiting, _taken);
            _waiting.SetLength(0);
        }
        return _taken.GetBuffer().AsSpan(0, (int)_taken.Length);
    }
}
