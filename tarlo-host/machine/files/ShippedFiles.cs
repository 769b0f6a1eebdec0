using System.Globalization;
using System.Security.Cryptography;

namespace Tarlo.Host;

/// <summary>
/// Looks through the shipped files piece by piece, so that a bar can follow. The packer writes the list that it follows:
/// digest, size and path of each file.
/// </summary>
public sealed class ShippedFiles
{
    public const string LIST = "files.txt";

    // Some milliseconds of reading for each core, also on a slow disk.
    private static readonly long _bytesInStep = (8L << 20) * Environment.ProcessorCount;

    private readonly string _folder;
    private readonly List<(string digest, long size, string path)> _files = [];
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
        if (WholeFile.read(Path.Combine(folder, LIST), out byte[] list, out string error) != FileState.Done)
        {
            (damaged, reason) = (LIST, error);
            return;
        }
        foreach (string line in System.Text.Encoding.UTF8.GetString(list).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = line.Split(' ', 3);
            if (parts.Length != 3 || !long.TryParse(parts[1], NumberStyles.None, CultureInfo.InvariantCulture, out long size))
            {
                (damaged, reason) = (LIST, "a broken line");
                return;
            }
            _files.Add((parts[0], size, parts[2]));
            _size += size;
        }
    }

    /// <summary>The list's text for the files of a folder.</summary>
    public static string describe(string folder, IEnumerable<string> paths) => string.Concat(paths.Order(StringComparer.Ordinal).Select(path =>
    {
        byte[] bytes = File.ReadAllBytes(Path.Combine(folder, path));
        return digest(bytes) + " " + bytes.Length.ToString(CultureInfo.InvariantCulture) + " " + path + "\n";
    }));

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

    private string? findFault((string digest, long size, string path) file)
    {
        if (WholeFile.read(Path.Combine(_folder, file.path), out byte[] bytes, out string error) != FileState.Done)
            return error;
        return bytes.Length == file.size && digest(bytes) == file.digest ? null : "its content isn't what was shipped";
    }

    private static string digest(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes));
}
