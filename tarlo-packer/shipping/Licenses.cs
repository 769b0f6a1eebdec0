using System.Text;
using System.Xml.Linq;

namespace Tarlo.Packer.Shipping;

/// <summary>
/// The licence texts of all that a published folder holds and others have made. Each text comes from the place where the file was taken from,
/// so that none can be forgotten: the folder of its package, or for the game's own files their folder in the content.
/// </summary>
public sealed class Licenses(ContentTree content)
{
    private const string _rule = "────────────────────────────────────────";
    private static readonly string[] _licences = ["license", "licence", "copying"], _notices = ["notice", "third"];

    /// <summary>Texts for packages that name a licence without bringing it, by the licence's name, and what a package leaves out, by the package's.</summary>
    private string kept => Path.Combine(content.root, "tarlo-packer", "licenses");

    /// <summary>Writes one text for these files; throws when something in them has none.</summary>
    public void write(IEnumerable<string> files, string target)
    {
        var owners = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (string folder in files.Select(file => Path.GetDirectoryName(Path.GetFullPath(file))!).Distinct())
            if (findOwner(folder) is var (name, text))
                owners[name] = text;
        var output = new StringBuilder("Vaultkin holds work of others. They allow that under these terms.\n");
        foreach (var same in owners.GroupBy(owner => owner.Value, owner => owner.Key).OrderBy(same => same.First(), StringComparer.Ordinal))
            output.Append('\n').Append(_rule).Append('\n').AppendJoin('\n', same).Append("\n\n").Append(same.Key.Trim()).Append('\n');
        File.WriteAllText(target, output.ToString());
    }

    /// <summary>Who made the files in a folder, and under which terms; null for what is the game's own.</summary>
    private (string name, string text)? findOwner(string folder)
    {
        for (string? above = folder; above != null; above = Path.GetDirectoryName(above))
            if (Directory.GetFiles(above, "*.nuspec") is [var manifest, ..])
                return readPackage(above, XDocument.Load(manifest).Root!);
        if (!isBelow(folder, content.root))
            throw new InvalidDataException($"nobody knows whose files are in {folder}, so LICENSES.txt can't name their licence");
        // Of all that is packed, only the fonts are by others.
        if (folder != Path.Combine(content.package, "fonts"))
            return null;
        return findTexts(Path.Combine(content.content, "fonts"), _licences) is [var text, ..]
            ? ("fonts", text)
            : throw new InvalidDataException("content/fonts/LICENSE.txt is missing: it holds the terms of the fonts");
    }

    private static bool isBelow(string folder, string above) => (folder + "/").Replace('\\', '/').StartsWith(above.Replace('\\', '/') + "/", StringComparison.Ordinal);

    private (string, string) readPackage(string folder, XElement manifest)
    {
        string read(string name) => manifest.Descendants().FirstOrDefault(element => element.Name.LocalName == name)?.Value.Trim() ?? "";
        string id = read("id"), license = read("license");
        var texts = findTexts(folder, _licences);
        if (texts.Count == 0 && File.Exists(Path.Combine(folder, license)))
            texts.Add(readText(Path.Combine(folder, license)));
        if (texts.Count == 0)
            texts.AddRange(license.Split(" OR ").Select(name => readKept(name.Trim('(', ')', ' '))).OfType<string>().Take(1).Select(text => credit() + "\n\n" + text));
        if (readKept(id) is { } added)
            texts.Add(added);
        if (texts.Count == 0)
            throw new InvalidDataException($"{id} brings no licence text{(license == "" ? "" : $" for \"{license}\"")}: put it into tarlo-packer/licenses/{(license == "" ? id : license)}.txt");
        texts.AddRange(findTexts(folder, _notices));
        return ($"{id} {read("version")}", string.Join("\n\n", texts.Select(text => text.Trim())));

        string credit() => read("copyright") is { Length: > 0 } line ? line : "Copyright " + read("authors");
    }

    private static List<string> findTexts(string folder, string[] beginnings) => !Directory.Exists(folder) ? [] :
    [
        .. Directory.GetFiles(folder).Order(StringComparer.Ordinal)
            .Where(path => Array.Exists(beginnings, word => Path.GetFileName(path).StartsWith(word, StringComparison.OrdinalIgnoreCase)))
            .Select(readText),
    ];

    private string? readKept(string name) => File.Exists(Path.Combine(kept, name + ".txt")) ? readText(Path.Combine(kept, name + ".txt")) : null;

    private static string readText(string path) => File.ReadAllText(path).ReplaceLineEndings("\n");
}
