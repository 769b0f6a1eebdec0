using System.Globalization;

namespace Tarlo.Host;

/// <summary>A colour in shares of 0 to 1.</summary>
public record struct Color(float r, float g, float b, float a = 1)
{
    public static readonly Color white = new(1, 1, 1);
    public static readonly Color black = new(0, 0, 0);

    /// <summary>Reads "#rrggbb" or "#rrggbbaa".</summary>
    public static bool tryParse(string? text, out Color color)
    {
        color = white;
        if (text is not { Length: 7 or 9 } || text[0] != '#'
            || !uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value))
            return false;
        if (text.Length == 7)
            value = value << 8 | 0xFF;
        color = fromRgba(value);
        return true;
    }

    /// <summary>From 0xRRGGBBAA.</summary>
    public static Color fromRgba(uint value) =>
        new((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);

    /// <summary>As 0xRRGGBBAA.</summary>
    public readonly uint toRgba() => part(r) << 24 | part(g) << 16 | part(b) << 8 | part(a);

    private static uint part(float share) => (uint)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
