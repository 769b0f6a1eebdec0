using System.Text;
using System.Xml;
using System.Xml.Linq;
using Tarlo.Toolkit;

namespace Tarlo.Packer;

/// <summary>Warns of characters in screens and tables that the game's font lacks: a player would see an empty box.</summary>
public sealed class CharacterStep : IPackStep
{
    private const string _font = "vaultkin-main";

    public IEnumerable<PackOutput> plan(ContentTree content, List<Problem> problems)
    {
        if (content.files("fonts", _font + ".*").FirstOrDefault() is not { } file)
            return [];
        Font font = Font.regist(_font, File.ReadAllBytes(file));
        var told = new HashSet<Rune>();
        // What isn't text as it should be has been told.
        var faulty = problems.Where(problem => !problem.isWarning).Select(problem => problem.file).ToHashSet();
        foreach (var (path, line, text) in textsOf(content).Where(place => !faulty.Contains(content.nameOf(place.path))))
            foreach (Rune character in text.EnumerateRunes())
                if (!Rune.IsControl(character) && character != Rune.ReplacementChar && !font.has(character.Value) && told.Add(character))
                    problems.Add(new Problem(content.nameOf(path), line, $"the font lacks \"{character}\" (U+{character.Value:X4}): cut it again with content/fonts/cut.sh", true));
        return [];
    }

    private static IEnumerable<(string path, int line, string text)> textsOf(ContentTree content)
    {
        foreach (string path in content.files("tables", "*.csv"))
        {
            int line = 0;
            foreach (string text in File.ReadLines(path))
                if (++line > 0 && !text.StartsWith('#'))
                    yield return (path, line, text);
        }
        foreach (string path in content.files("ui", "*.xml"))
            foreach (XAttribute attribute in read(path))
                yield return (path, ((IXmlLineInfo)attribute).LineNumber, attribute.Value);
    }

    private static IEnumerable<XAttribute> read(string path)
    {
        try
        {
            return XDocument.Load(path, LoadOptions.SetLineInfo).Descendants().Attributes();
        }
        catch (XmlException)
        {
            // Told by the step that packs the screens.
            return [];
        }
    }
}
