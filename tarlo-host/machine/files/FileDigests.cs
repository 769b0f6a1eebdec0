using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Tarlo.Host;

/// <summary>
/// What belongs into each file of a folder: a text with digest, size and path, a line each. The last line tells the same of the
/// lines before it. The packer writes it.
/// </summary>
public sealed class FileDigests
{
    /// <summary>The name under which it lies beside the files.</summary>
    public const string LIST = "files.txt";

    /// <summary>Of a folder that has no such list: it knows no file.</summary>
    public static readonly FileDigests none = read(close(""))!;

    private readonly Dictionary<string, (string digest, long size)> _files = new(StringComparer.Ordinal);

    private FileDigests(byte[] text) => this.text = text;

    public byte[] text { get; }

    public IEnumerable<(string path, long size)> files => _files.Select(file => (file.Key, file.Value.size));

    /// <summary>The list's text for the files of a folder.</summary>
    public static string describe(string folder, IEnumerable<string> paths) =>
        string.Concat(paths.Order(StringComparer.Ordinal).Select(path => describe(path, File.ReadAllBytes(Path.Combine(folder, path)))));

    public static string describe(string path, byte[] bytes) => digest(bytes) + " " + bytes.Length.ToString(CultureInfo.InvariantCulture) + " " + path + "\n";

    /// <summary>The whole text of the described files.</summary>
    public static byte[] close(string lines) => Encoding.UTF8.GetBytes(lines + describe(LIST, Encoding.UTF8.GetBytes(lines)));

    /// <summary>Null for another text, and for one that isn't whole.</summary>
    public static FileDigests? read(byte[] text)
    {
        var list = new FileDigests(text);
        foreach (string line in Encoding.UTF8.GetString(text).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = line.Split(' ', 3);
            if (parts.Length != 3 || !long.TryParse(parts[1], NumberStyles.None, CultureInfo.InvariantCulture, out long size))
                return null;
            list._files[parts[2]] = (parts[0], size);
        }
        if (!list._files.Remove(LIST, out var own) || own.size > text.Length || digest(text[..(int)own.size]) != own.digest)
            return null;
        return list;
    }

    public bool knows(string path) => _files.ContainsKey(path);

    /// <summary>Nothing speaks against these bytes: they are what the list tells of the file, if it tells of it at all.</summary>
    public bool allows(string path, byte[] bytes) => !knows(path) || isWhole(path, bytes);

    /// <summary>Null for a file that the list doesn't name.</summary>
    public string? getDigest(string path) => _files.TryGetValue(path, out var file) ? file.digest : null;

    /// <summary>The bytes are those of the file with this path.</summary>
    public bool isWhole(string path, byte[] bytes) =>
        _files.TryGetValue(path, out var file) && bytes.Length == file.size && digest(bytes) == file.digest;

    /// <summary>Both lists know the file, and tell the same of it.</summary>
    public bool isSame(string path, FileDigests other) =>
        _files.TryGetValue(path, out var file) && other._files.TryGetValue(path, out var others) && file == others;

    private static string digest(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes));
}
