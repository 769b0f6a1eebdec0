namespace TarloData;

/// <summary>Sides of a battle.</summary>
public static class EnumUnitFaction
{
    public const int none = 0;
    public const int player = 1;
    public const int monster = 2;
}
