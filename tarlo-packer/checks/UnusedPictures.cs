using System.Text.RegularExpressions;
using Tarlo.Packer.Shipping;

namespace Tarlo.Packer.Checks;

/// <summary>Pictures that no screen, table, effect, code or other picture names: they would be shipped for nothing.</summary>
public sealed partial class UnusedPictures : IContentCheck
{
    public void run(ContentTree content, List<Problem> problems)
    {
        var words = new HashSet<string>();
        var beginnings = new HashSet<string>();
        foreach (string path in sourcesOf(content))
        {
            string text = File.ReadAllText(path);
            foreach (Match word in Word().Matches(text))
                words.Add(word.Value);
            // Code puts some names together: "ui://Common/sprite-frame-" + rarity.
            foreach (Match beginning in Beginning().Matches(text))
                beginnings.Add(beginning.Groups[1].Value);
        }
        foreach (string sheet in content.files("art", "*.svg"))
            foreach (Match use in Use().Matches(File.ReadAllText(sheet)))
                words.Add(use.Groups[1].Value);
        // Installed games still show some that nothing names any more.
        words.UnionWith(Released.readInstalled(content)?.assets.Keys.Select(name => name.Split('/')[^1]) ?? []);
        foreach (Picture picture in content.pictures.Value.all.Where(picture => !picture.isPlaceholder && !words.Contains(picture.name) && !beginnings.Any(picture.name.StartsWith)))
            problems.Add(new Problem(picture.file, picture.line, $"nothing uses the picture \"{picture.name}\"", isWarning: true));
    }

    private static IEnumerable<string> sourcesOf(ContentTree content) =>
        content.files("ui", "*.xml").Concat(content.files("tables", "*.csv")).Concat(content.files("effects", "*.json")).Concat(content.programFiles);

    [GeneratedRegex("href=\"[^\"#]*#([a-z0-9-]+)\"")]
    private static partial Regex Use();

    [GeneratedRegex("ui://[A-Za-z]+/([a-z0-9-]+-)[\"{]")]
    private static partial Regex Beginning();

    [GeneratedRegex("[a-z0-9]+(-[a-z0-9]+)*")]
    private static partial Regex Word();
}
