using System.Text;

namespace Tarlo.Host;

/// <summary>
/// What has come of a download so far, so that the next one goes on from there. The digest of the whole file stands in front: the
/// beginning of another one is of no use. A disk that refuses it costs nothing but that.
/// </summary>
/// <param name="place">Where the whole file will lie.</param>
/// <param name="digest">What the whole file must be.</param>
public sealed class PartialFile(string place, string digest) : IDisposable
{
    private readonly string _path = place + ".part";
    private readonly byte[] _head = Encoding.ASCII.GetBytes(digest);
    private FileStream? _file;

    /// <summary>Answers what is there, and opens the file for more.</summary>
    public byte[] open()
    {
        byte[] known = [];
        guard(() =>
        {
            Directory.CreateDirectory(Path.GetDirectoryName(_path)!);
            _file = new FileStream(_path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 0);
            known = new byte[_file.Length];
            _file.ReadExactly(known);
        });
        return known.AsSpan().StartsWith(_head) ? known[_head.Length..] : [];
    }

    /// <summary>Forgets what is there; the whole comes anew.</summary>
    public void begin() => guard(() =>
    {
        _file?.SetLength(0);
        _file?.Write(_head);
    });

    public void add(ReadOnlyMemory<byte> bytes) => guard(() => _file?.Write(bytes.Span));

    /// <summary>Closes it; what is there stays.</summary>
    public void Dispose()
    {
        _file?.Dispose();
        _file = null;
    }

    public void remove()
    {
        Dispose();
        guard(() => File.Delete(_path));
    }

    private void guard(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Dispose();
        }
    }
}
