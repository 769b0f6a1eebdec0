using System.Buffers.Binary;

namespace Tarlo.Toolkit;

/// <summary>A font's measures, read from its file, so that lines break alike with and without a window.</summary>
public sealed class Font
{
    private static readonly Dictionary<string, Font> _registered = [];

    private readonly Dictionary<int, float> _advances = [];
    private readonly Dictionary<int, int> _glyphs = [];
    private readonly byte[]? _widths;
    private readonly int _widthCount;
    private readonly float _unitsPerEm = 1000;

    /// <summary>For texts without a font of their own, and while none is registered: halves and squares.</summary>
    public static Font defaultFont { get; private set; } = new("");

    public string name { get; }

    /// <summary>The font file, for the window.</summary>
    public byte[] bytes { get; } = [];

    /// <summary>Above and below the base line, as shares of the font size.</summary>
    public float ascent { get; } = 0.88f;

    public float descent { get; } = 0.12f;

    /// <summary>The window's own form of it.</summary>
    public object? handle { get; set; }

    private Font(string name) => this.name = name;

    private Font(string name, byte[] bytes) : this(name)
    {
        this.bytes = bytes;
        int head = table("head"), across = table("hhea");
        _unitsPerEm = word(head + 18);
        ascent = (short)word(across + 4) / _unitsPerEm;
        descent = -(short)word(across + 6) / _unitsPerEm;
        _widthCount = word(across + 34);
        _widths = bytes[table("hmtx")..];
        readCharacters(table("cmap"));
    }

    /// <summary>Makes a TrueType or OpenType font known by a name. The first one is the default until <see cref="setDefault"/>.</summary>
    public static Font regist(string name, byte[] bytes)
    {
        var font = new Font(name, bytes);
        _registered[name] = font;
        if (defaultFont.name == "")
            defaultFont = font;
        return font;
    }

    public static void setDefault(string name) => defaultFont = get(name);

    /// <summary>The registered font, or the default.</summary>
    public static Font get(string name) => _registered.GetValueOrDefault(name, defaultFont);

    public static void unregistAll()
    {
        _registered.Clear();
        defaultFont = new Font("");
    }

    /// <summary>Whether the font can show a character.</summary>
    public bool has(int character) => _widths == null || _glyphs.ContainsKey(character);

    /// <summary>How far a character moves the pen, as a share of the font size.</summary>
    public float advance(int character)
    {
        if (_advances.TryGetValue(character, out float known))
            return known;
        float width = character < 0x2E80 ? 0.5f : 1;
        if (_widths != null)
        {
            int glyph = Math.Min(_glyphs.GetValueOrDefault(character), _widthCount - 1);
            width = BinaryPrimitives.ReadUInt16BigEndian(_widths.AsSpan(glyph * 4)) / _unitsPerEm;
        }
        _advances.Add(character, width);
        return width;
    }

    // ---- the file ----

    private int word(int at) => BinaryPrimitives.ReadUInt16BigEndian(bytes.AsSpan(at));

    private int whole(int at) => BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(at));

    private int table(string tag)
    {
        for (int i = 0, at = 12; i < word(4); i++, at += 16)
            if (bytes[at] == tag[0] && bytes[at + 1] == tag[1] && bytes[at + 2] == tag[2] && bytes[at + 3] == tag[3])
                return whole(at + 8);
        throw new InvalidDataException("the font has no table \"" + tag + "\"");
    }

    /// <summary>Reads the character table; of several, the one with the most characters.</summary>
    private void readCharacters(int at)
    {
        int ranges = 0, wide = 0;
        for (int i = 0; i < word(at + 2); i++)
        {
            int start = at + whole(at + 4 + i * 8 + 4);
            if (word(start) == 4)
                ranges = start;
            if (word(start) == 12)
                wide = start;
        }
        if (wide != 0)
            readWide(wide);
        else if (ranges != 0)
            readRanges(ranges);
    }

    private void readWide(int at)
    {
        for (int i = 0, group = at + 16; i < whole(at + 12); i++, group += 12)
            for (int c = whole(group); c <= whole(group + 4); c++)
                _glyphs[c] = whole(group + 8) + c - whole(group);
    }

    private void readRanges(int at)
    {
        int count = word(at + 6) / 2;
        int ends = at + 14, starts = ends + count * 2 + 2, deltas = starts + count * 2, offsets = deltas + count * 2;
        for (int i = 0; i < count; i++)
        {
            int offset = word(offsets + i * 2);
            for (int c = word(starts + i * 2); c <= word(ends + i * 2) && c != 0xFFFF; c++)
            {
                int glyph = offset == 0 ? c : word(offsets + i * 2 + offset + (c - word(starts + i * 2)) * 2);
                if (glyph != 0)
                    _glyphs[c] = glyph + word(deltas + i * 2) & 0xFFFF;
            }
        }
    }
}
