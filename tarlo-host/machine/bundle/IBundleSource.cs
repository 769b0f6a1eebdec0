using Microsoft.Win32.SafeHandles;

namespace Tarlo.Host;

/// <summary>Where a bundle's bytes come from.</summary>
internal interface IBundleSource : IDisposable
{
    long length { get; }

    /// <exception cref="EndOfStreamException">There are fewer bytes.</exception>
    byte[] read(long offset, int count);
}

internal sealed class FileSource(string path) : IBundleSource
{
    private readonly SafeFileHandle _file = File.OpenHandle(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);

    public long length => RandomAccess.GetLength(_file);

    public byte[] read(long offset, int count)
    {
        byte[] bytes = new byte[count];
        for (int done = 0; done < count;)
        {
            int got = RandomAccess.Read(_file, bytes.AsSpan(done), offset + done);
            if (got == 0)
                throw new EndOfStreamException();
            done += got;
        }
        return bytes;
    }

    public void Dispose() => _file.Dispose();
}

internal sealed class MemorySource(byte[] bytes) : IBundleSource
{
    public long length => bytes.Length;

    public byte[] read(long offset, int count) => offset + count <= bytes.Length
        ? bytes.AsSpan((int)offset, count).ToArray()
        : throw new EndOfStreamException();

    public void Dispose() { }
}
