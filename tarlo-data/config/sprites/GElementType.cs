namespace TarloData;

/// <summary>Element ids. Arrays by element have <see cref="size"/> slots and leave slot 0 unused.</summary>
public static class GElementType
{
    public const int Flame = 1;
    public const int Ice = 2;
    public const int Nature = 3;
    public const int Ground = 4;
    public const int Lightning = 5;

    public static int size = 6;
}
