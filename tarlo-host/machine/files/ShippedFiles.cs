namespace Tarlo.Host;

/// <summary>
/// Looks through the shipped files piece by piece, so that a bar can follow.
/// </summary>
public sealed class ShippedFiles
{
    // Some milliseconds of reading for each core, also on a slow disk.
    private static readonly long _bytesInStep = (8L << 20) * Environment.ProcessorCount;

    private readonly string _folder;
    private readonly FileDigests? _digests;
    private readonly List<(string path, long size)> _files = [];
    private readonly long _size;
    private int _next;
    private long _seen;

    /// <summary>The first file that isn't as it was shipped; null while all are good.</summary>
    public string? damaged { get; private set; }

    /// <summary>What is wrong with it.</summary>
    public string reason { get; private set; } = "";

    /// <summary>Nothing is left to look at, or something is damaged.</summary>
    public bool done => damaged != null || _next == _files.Count;

    /// <summary>From 0 to 1.</summary>
    public float share => _size == 0 ? 1 : (float)_seen / _size;

    public ShippedFiles(string folder)
    {
        _folder = folder;
        if (WholeFile.read(Path.Combine(folder, FileDigests.LIST), out byte[] list, out string error) == FileState.Done)
            _digests = FileDigests.read(list);
        if (_digests == null)
        {
            (damaged, reason) = (FileDigests.LIST, error == "" ? "a broken line" : error);
            return;
        }
        _files.AddRange(_digests.files);
        _size = _files.Sum(file => file.size);
    }

    /// <summary>Looks at some more of them, on all cores.</summary>
    public void step()
    {
        if (done)
            return;
        int first = _next;
        for (long until = _seen + _bytesInStep; _next < _files.Count && _seen < until; _next++)
            _seen += _files[_next].size;
        var faults = new string?[_next - first];
        Parallel.For(first, _next, i => faults[i - first] = findFault(_files[i]));
        int broken = Array.FindIndex(faults, fault => fault != null);
        if (broken >= 0)
            (damaged, reason) = (_files[first + broken].path, faults[broken]!);
    }

    private string? findFault((string path, long size) file)
    {
        if (WholeFile.read(Path.Combine(_folder, file.path), out byte[] bytes, out string error) != FileState.Done)
            return error;
        return _digests!.isWhole(file.path, bytes) ? null : "its content isn't what was shipped";
    }
}
