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
    public string channel => JsonDocument.Parse(File.ReadAllBytes(settings)).RootElement.GetProperty("channel").GetString()!;

    public string settings => Path.Combine(content, "setting.json");

    public string versions => Path.Combine(content, "versions.json");

    public string released => Path.Combine(content, "released.json");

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

    /// <summary>The code that comes with the program.</summary>
    public IEnumerable<string> programFiles => Directory.GetDirectories(root, "tarlo-*").Where(project => Path.GetFileName(project) != "tarlo-packer")
        .SelectMany(project => Directory.GetFiles(project, "*.cs", SearchOption.AllDirectories)).Where(path => !path.Contains(_built));

    private static readonly string _built = Path.DirectorySeparatorChar + "obj" + Path.DirectorySeparatorChar;

    /// <summary>The repository that a folder lies in; null outside of one.</summary>
    public static string? findRoot(string folder)
    {
        for (string? above = Path.GetFullPath(folder); above != null; above = Path.GetDirectoryName(above))
            if (File.Exists(Path.Combine(above, "vaultkin.slnx")))
                return above;
        return null;
    }
}
