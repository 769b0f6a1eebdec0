using System.Text.Encodings.Web;
using System.Text.Json;
using Tarlo.Host;

namespace Tarlo.Packer.Shipping;

/// <summary>
/// The versions of the last publication, in <c>content/versions.json</c>. Publishing counts on from there, or from what its
/// folder offers if that is newer; packages are made with them.
/// </summary>
public sealed class Versions
{
    private static readonly JsonSerializerOptions _json = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Raised by hand with a new program or new tables.</summary>
    public int appVersion { get; set; } = 1;
    /// <summary>Older programs must be replaced.</summary>
    public int leastAppVersion { get; set; } = 1;
    /// <summary>That of the last publication; 0 before the first.</summary>
    public int resourceVersion { get; set; }
    /// <summary>Older files must be replaced before play.</summary>
    public int leastResourceVersion { get; set; }
    public string version { get; set; } = "0.1.0";

    /// <summary>For each shipped file, the resource version that brought it as it is now.</summary>
    public SortedDictionary<string, int> files { get; set; } = new(StringComparer.Ordinal);

    /// <summary>The program version whose package brought the tables and settings, and what they held then.</summary>
    public TableVersion tables { get; set; } = new(0, "");

    public sealed record TableVersion(int version, string digest);

    public static Versions read(string path) => File.Exists(path) ? JsonSerializer.Deserialize<Versions>(File.ReadAllBytes(path), _json)! : new Versions();

    public void write(string path) => File.WriteAllText(path, JsonSerializer.Serialize(this, _json) + "\n");

    /// <summary>Takes over the tables that go with the current program version; false when players of that version have others.</summary>
    public bool countTables(string digest)
    {
        if (tables.version == appVersion && tables.digest != digest)
            return false;
        tables = new TableVersion(appVersion, digest);
        return true;
    }

    /// <summary>Takes over what is shipped now; true when a new resource version began.</summary>
    /// <param name="offer">What players have. These numbers may have gone back since, or be those of another branch.</param>
    public bool count(Offer offer, IEnumerable<string> names, FileDigests shipped)
    {
        files = new SortedDictionary<string, int>(names.ToDictionary(name => name,
            name => shipped.isSame(name, offer.list.digests) ? offer.list.resourceDic.get(name)?.version ?? 0 : 0), StringComparer.Ordinal);
        if (appVersion < offer.list.appVersion)
            // Players have other tables under that number.
            (appVersion, tables) = (offer.list.appVersion, new TableVersion(offer.list.appVersion, ""));
        resourceVersion = Math.Max(resourceVersion, offer.newest);
        if (offer.list.resourceVersion == resourceVersion && offer.list.resourceDic.size() == files.Count && !files.ContainsValue(0))
            return false;
        resourceVersion++;
        foreach (string changed in files.Keys.Where(name => files[name] == 0).ToList())
            files[changed] = resourceVersion;
        return true;
    }
}
