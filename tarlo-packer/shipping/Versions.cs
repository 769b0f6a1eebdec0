using System.Text.Encodings.Web;
using System.Text.Json;

namespace Tarlo.Packer.Shipping;

/// <summary>
/// The versions that players have. They only grow, so they are counted in one place: <c>content/versions.json</c>, which
/// publishing writes. Local builds read it and count nothing.
/// </summary>
public sealed class Versions
{
    private static readonly JsonSerializerOptions _json = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Raised by hand with a new program or new tables.</summary>
    public int appVersion { get; set; } = 1;
    /// <summary>Older programs must be replaced.</summary>
    public int leastAppVersion { get; set; } = 1;
    public int resourceVersion { get; set; } = 1;
    /// <summary>Older files must be replaced before play.</summary>
    public int leastResourceVersion { get; set; } = 1;
    public string version { get; set; } = "0.1.0";

    /// <summary>For each shipped file, the resource version in which it last changed, and what it held then.</summary>
    public SortedDictionary<string, FileVersion> files { get; set; } = new(StringComparer.Ordinal);

    /// <summary>The program version whose package brought the tables and settings, and what they held then.</summary>
    public FileVersion tables { get; set; } = new(0, "");

    public sealed record FileVersion(int version, string digest);

    public static Versions read(string path) => File.Exists(path) ? JsonSerializer.Deserialize<Versions>(File.ReadAllBytes(path), _json)! : new Versions();

    public void write(string path) => File.WriteAllText(path, JsonSerializer.Serialize(this, _json) + "\n");

    /// <summary>Takes over the tables that go with the current program version; false when players of that version have others.</summary>
    public bool countTables(string digest)
    {
        if (tables.version == appVersion && tables.digest != digest)
            return false;
        tables = new FileVersion(appVersion, digest);
        return true;
    }

    /// <summary>Takes over what is shipped now; true when a new resource version began.</summary>
    public bool count(IReadOnlyDictionary<string, string> digests)
    {
        bool isFirst = files.Count == 0;
        bool isChanged = !isFirst && (digests.Count != files.Count || digests.Any(file => files.GetValueOrDefault(file.Key)?.digest != file.Value));
        if (isChanged)
            resourceVersion++;
        var old = files;
        files = new SortedDictionary<string, FileVersion>(StringComparer.Ordinal);
        foreach ((string name, string digest) in digests)
            files.Add(name, old.TryGetValue(name, out FileVersion? known) && known.digest == digest ? known : new FileVersion(resourceVersion, digest));
        return isFirst || isChanged;
    }
}
