using System.Text.Encodings.Web;
using System.Text.Json;
using Tarlo.Packer.Checks;

namespace Tarlo.Packer.Shipping;

/// <summary>
/// What players rely on since the last publication, in <c>content/released.json</c>: what their games take from the layouts and name
/// of pictures, sounds and effects, and what their saves name in the tables. Publishing writes it.
/// </summary>
public sealed class Released
{
    private static readonly JsonSerializerOptions _json = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>The newest program that takes these layouts.</summary>
    public int appVersion { get; set; }

    /// <summary>For each part of a layout that a program binds, of what kind it is.</summary>
    public SortedDictionary<string, string> layouts { get; set; } = new(StringComparer.Ordinal);

    /// <summary>The pictures, sounds and effects that tables or a program name, and in which folder of the content their kind lies.</summary>
    public SortedDictionary<string, string> assets { get; set; } = new(StringComparer.Ordinal);

    /// <summary>The highest level of each table that has levels.</summary>
    public SortedDictionary<string, int> levels { get; set; } = new(StringComparer.Ordinal);

    /// <summary>For each key that a save may hold, what it stands for.</summary>
    public SortedDictionary<string, SortedDictionary<string, string>> rows { get; set; } = new(StringComparer.Ordinal);

    /// <summary>Null before the first publication.</summary>
    public static Released? read(ContentTree content) => File.Exists(content.released) ? JsonSerializer.Deserialize<Released>(File.ReadAllBytes(content.released), _json) : null;

    /// <summary>What games take that can still be played; null when there are none, or all have to be replaced first.</summary>
    public static Released? readInstalled(ContentTree content) =>
        read(content) is { } released && Versions.read(content.versions).leastAppVersion <= released.appVersion ? released : null;

    /// <summary>Takes over what the content has now, and keeps what installed games need.</summary>
    public static void write(ContentTree content)
    {
        var released = new Released { appVersion = Versions.read(content.versions).appVersion };
        if (readInstalled(content) is { } installed)
            (released.layouts, released.assets) = (new(installed.layouts, StringComparer.Ordinal), new(installed.assets, StringComparer.Ordinal));
        ReleasedLayouts.collect(content, released);
        ReleasedAssets.collect(content, released);
        ReleasedRows.collect(content, released);
        File.WriteAllText(content.released, JsonSerializer.Serialize(released, _json) + "\n");
    }
}
