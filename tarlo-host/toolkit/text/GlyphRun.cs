namespace Tarlo.Toolkit;

/// <summary>A character at its place.</summary>
public struct Glyph
{
    public int character;
    /// <summary>The pen's place on the base line, in the text field's coordinates.</summary>
    public float x, y;
    /// <summary>0 is the text's own colour.</summary>
    public uint color;
    /// <summary>0 is the text's own size.</summary>
    public float size;
}

/// <summary>A laid-out text with its look. The same object is drawn until the text changes.</summary>
public sealed class GlyphRun
{
    public Font font = Font.defaultFont;
    public float fontSize;
    public readonly List<Glyph> glyphs = [];
    /// <summary>The outline's width on each side; drawn beneath all glyphs.</summary>
    public float stroke;
    public uint strokeColor;
    public float shadowX, shadowY;
    public uint shadowColor;

    /// <summary>The size of all lines together.</summary>
    public float width, height;

    /// <summary>The window's own form of it.</summary>
    public object? handle;
}
