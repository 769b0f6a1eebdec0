using System.Text.Json;

namespace Tarlo.Packer;

/// <summary>The repository's content, and where its packed form lies.</summary>
public sealed class ContentTree(string root)
{
    public string root { get; } = root;

    /// <summary>What people write.</summary>
    public string content => Path.Combine(root, "content");

    /// <summary>What the game reads, in the names that it asks for.</summary>
    public string staging => Path.Combine(root, "build", "staging");

    /// <summary>What is shipped with the program.</summary>
    public string package => Path.Combine(root, "build", "package");

    /// <summary>The channel that the settings name; part of every address of the content server.</summary>
    /// <exception cref="InvalidDataException">There is none.</exception>
    public string channel
    {
        get
        {
            using JsonDocument settings = readSettings();
            return settings.RootElement.TryGetProperty("channel", out JsonElement channel) && channel.GetString() is { Length: > 0 } name
                ? name
                : throw new InvalidDataException("content/setting.json(1,1): error CONTENT: needs a \"channel\"");
        }
    }

    private JsonDocument readSettings()
    {
        try
        {
            return JsonDocument.Parse(File.ReadAllBytes(Path.Combine(content, "setting.json")));
        }
        catch (JsonException e)
        {
            throw new InvalidDataException($"content/setting.json({e.LineNumber + 1},{e.BytePositionInLine + 1}): error CONTENT: {e.Message}");
        }
    }

    public string versions => Path.Combine(content, "versions.json");

    public string stamps => Path.Combine(root, "build", "staging.json");

    /// <summary>The pictures, read once for all steps that need their names and sizes.</summary>
    public Lazy<PictureStock> pictures { get; } = new(() => PictureStock.read(Path.Combine(root, "content", "art"), root));

    /// <summary>A file's name as problems show it.</summary>
    public string nameOf(string path) => Path.GetRelativePath(root, path).Replace('\\', '/');

    /// <summary>The files below a folder of the content, always in the same order.</summary>
    public IEnumerable<string> files(string folder, string pattern = "*")
    {
        string path = Path.Combine(content, folder);
        return Directory.Exists(path)
            ? Directory.GetFiles(path, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            : [];
    }

    /// <summary>The repository that a folder lies in; null outside of one.</summary>
    public static string? findRoot(string folder)
    {
        for (string? above = Path.GetFullPath(folder); above != null; above = Path.GetDirectoryName(above))
            if (File.Exists(Path.Combine(above, "vaultkin.slnx")))
                return above;
        return null;
    }
}
