using System.Globalization;

namespace Tarlo.Toolkit;

/// <summary>Reads "&lt;color=#rrggbb&gt;", "&lt;size=n&gt;" with their ends, and "&lt;quad size=n width=n&gt;", which leaves room for a picture. Other tags stand as they are.</summary>
internal static class TagMarkup
{
    private const int _quad = 0x3000;

    private static readonly Dictionary<string, uint> _names = new()
    {
        ["red"] = 0xFF0000FF, ["green"] = 0x008000FF, ["blue"] = 0x0000FFFF, ["yellow"] = 0xFFEB04FF,
        ["orange"] = 0xFFA500FF, ["white"] = 0xFFFFFFFF, ["black"] = 0x000000FF, ["grey"] = 0x808080FF,
    };

    public static void read(string text, List<MarkedCharacter> characters)
    {
        characters.Clear();
        var colors = new Stack<uint>();
        var sizes = new Stack<float>();
        for (int i = 0; i < text.Length; i++)
        {
            int place = i;
            if (text[i] == '<' && text.IndexOf('>', i) is var end and > 0 && readTag(text[(i + 1)..end], place, characters, colors, sizes))
            {
                i = end;
                continue;
            }
            if (text[i] == '\r')
                continue;
            int character = char.IsSurrogatePair(text, i) ? char.ConvertToUtf32(text[i], text[++i]) : text[i];
            characters.Add(new MarkedCharacter { character = character, color = top(colors), size = top(sizes), link = -1, place = place });
        }
    }

    private static bool readTag(string tag, int place, List<MarkedCharacter> characters, Stack<uint> colors, Stack<float> sizes)
    {
        switch (tag)
        {
            case "/color": return colors.TryPop(out _);
            case "/size": return sizes.TryPop(out _);
        }
        if (tag.StartsWith("color=", StringComparison.Ordinal))
        {
            if (!_names.TryGetValue(tag[6..], out uint color))
            {
                if (!Host.Color.tryParse(tag[6..], out Host.Color read))
                    return false;
                color = read.toRgba();
            }
            colors.Push(color);
            return true;
        }
        if (tag.StartsWith("size=", StringComparison.Ordinal))
        {
            if (!number(tag[5..], out float size))
                return false;
            sizes.Push(size);
            return true;
        }
        if (tag != "quad" && !tag.StartsWith("quad ", StringComparison.Ordinal))
            return false;
        var quad = new MarkedCharacter { character = _quad, room = 1, size = top(sizes), link = -1, place = place };
        foreach (string part in tag.TrimEnd('/').Split(' '))
        {
            if (part.StartsWith("size=", StringComparison.Ordinal) && number(part[5..], out float size))
                quad.size = size;
            if (part.StartsWith("width=", StringComparison.Ordinal) && number(part[6..], out float width))
                quad.room = width;
        }
        characters.Add(quad);
        return true;
    }

    private static T top<T>(Stack<T> stack) where T : struct => stack.TryPeek(out T value) ? value : default;

    private static bool number(string text, out float value) => float.TryParse(text, CultureInfo.InvariantCulture, out value) && value > 0;
}
