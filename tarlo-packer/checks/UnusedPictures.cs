using System.Text.RegularExpressions;

namespace Tarlo.Packer.Checks;

/// <summary>Pictures that no screen, table, effect, code or other picture names: they would be shipped for nothing.</summary>
public sealed partial class UnusedPictures : IContentCheck
{
    public void run(ContentTree content, List<Problem> problems, TextWriter log)
    {
        var words = new HashSet<string>();
        foreach (string path in sourcesOf(content))
            foreach (Match word in Word().Matches(File.ReadAllText(path)))
                words.Add(word.Value);
        foreach (string sheet in content.files("art", "*.svg"))
            foreach (Match use in Use().Matches(File.ReadAllText(sheet)))
                words.Add(use.Groups[1].Value);
        // Only told, not counted: a picture may wait for its screen.
        foreach (Picture picture in content.pictures.Value.all.Where(picture => !words.Contains(picture.name)))
            log.WriteLine(new Problem(picture.file, picture.line, $"nothing uses the picture \"{picture.name}\"", isWarning: true));
    }

    private static IEnumerable<string> sourcesOf(ContentTree content)
    {
        string built = Path.DirectorySeparatorChar + "obj" + Path.DirectorySeparatorChar;
        return content.files("ui", "*.xml").Concat(content.files("tables", "*.csv")).Concat(content.files("effects", "*.json"))
            .Concat(Directory.GetDirectories(content.root, "tarlo-*")
                .SelectMany(project => Directory.GetFiles(project, "*.cs", SearchOption.AllDirectories)).Where(path => !path.Contains(built)));
    }

    [GeneratedRegex("href=\"[^\"#]*#([a-z0-9-]+)\"")]
    private static partial Regex Use();

    [GeneratedRegex("[a-z0-9]+(-[a-z0-9]+)*")]
    private static partial Regex Word();
}
