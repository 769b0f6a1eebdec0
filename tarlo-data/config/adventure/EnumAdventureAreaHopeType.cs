namespace TarloData;

/// <summary>What a player can wish for in an area.</summary>
public static class EnumAdventureAreaHopeType
{
    public const int sprite = 1;
    public const int stone = 2;
}
