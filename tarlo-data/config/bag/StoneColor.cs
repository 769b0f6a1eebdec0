namespace TarloData;

/// <summary>Colour grades.</summary>
public static class StoneColor
{
    public const int none = 0;
    public const int white = 1;
    public const int green = 2;
    public const int blue = 3;
    public const int purple = 4;
    public const int orange = 5;
}
