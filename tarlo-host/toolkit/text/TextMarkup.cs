using System.Globalization;

namespace Tarlo.Toolkit;

/// <summary>A character of a text with what its markup says about it.</summary>
internal struct MarkedCharacter
{
    public int character;
    /// <summary>0 is the field's own colour.</summary>
    public uint color;
    /// <summary>The link it belongs to, or -1.</summary>
    public int link;
    /// <summary>0 is the field's own size.</summary>
    public float size;
    /// <summary>The room that a placeholder leaves, in shares of the size; 0 for a character of the font.</summary>
    public float room;
    /// <summary>Where it, or its tag, stands in the text with the markup.</summary>
    public int place;

    public readonly float advance(Font font, float fontSize) => (room > 0 ? room : font.advance(character)) * (size > 0 ? size : fontSize);
}

/// <summary>Reads "[url=target]caption[/url]" and "[color=#rrggbb]text[/color]"; anything else stands as it is.</summary>
internal static class TextMarkup
{
    /// <summary>A link's, unless the text gives it another: what can be tapped stands out.</summary>
    private const uint _linkColor = 0x2E62D9FF;

    public static void read(string text, bool isRich, List<MarkedCharacter> characters, List<string> links)
    {
        characters.Clear();
        links.Clear();
        uint color = 0;
        int link = -1;
        for (int i = 0; i < text.Length; i++)
        {
            if (isRich && text[i] == '[' && text.IndexOf(']', i) is var end and > 0)
            {
                string tag = text[(i + 1)..end];
                bool isTag = true;
                if (tag.StartsWith("url=", StringComparison.Ordinal))
                {
                    link = links.Count;
                    links.Add(tag[4..]);
                }
                else if (tag == "/url")
                    link = -1;
                else if (tag.StartsWith("color=#", StringComparison.Ordinal) && tag.Length == 13
                    && uint.TryParse(tag.AsSpan(7), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint rgb))
                    color = rgb << 8 | 0xFF;
                else if (tag == "/color")
                    color = 0;
                else
                    isTag = false;
                if (isTag)
                {
                    i = end;
                    continue;
                }
            }
            if (text[i] == '\r')
                continue;
            int place = i;
            // Half a pair, as a deletion leaves it, stands for itself.
            int character = char.IsSurrogatePair(text, i) ? char.ConvertToUtf32(text[i], text[++i]) : text[i];
            characters.Add(new MarkedCharacter { character = character, color = color == 0 && link >= 0 ? _linkColor : color, link = link, place = place });
        }
    }
}
