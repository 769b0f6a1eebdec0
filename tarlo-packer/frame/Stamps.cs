using System.Text;
using System.Text.Json;

namespace Tarlo.Packer;

/// <summary>From what the packed files were made.</summary>
public sealed class Stamps
{
    /// <summary>All sources and the packer itself.</summary>
    public string sources { get; set; } = "";

    /// <summary>For each packed file the key that it was made for.</summary>
    public SortedDictionary<string, string> outputs { get; set; } = new(StringComparer.Ordinal);

    /// <summary>For each shipped file what it was made from.</summary>
    public SortedDictionary<string, string> shipped { get; set; } = new(StringComparer.Ordinal);

    // Another packer may pack otherwise.
    private static string version => typeof(Stamps).Assembly.ManifestModule.ModuleVersionId.ToString();

    public static Stamps read(string path)
    {
        try
        {
            return JsonSerializer.Deserialize<Stamps>(File.ReadAllBytes(path)) ?? new Stamps();
        }
        catch (Exception e) when (e is IOException or JsonException)
        {
            return new Stamps();
        }
    }

    public void write(string path) => File.WriteAllBytes(path, JsonSerializer.SerializeToUtf8Bytes(this));

    /// <summary>Changes when a file comes, goes or is written.</summary>
    public static string digestOfTree(string folder)
    {
        var text = new StringBuilder(version);
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories).OrderBy(file => file.FullName, StringComparer.Ordinal))
            text.Append('\n').Append(file.FullName).Append(' ').Append(file.Length).Append(' ').Append(file.LastWriteTimeUtc.Ticks);
        return PackOutput.digest(text.ToString());
    }
}
