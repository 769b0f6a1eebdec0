/*
 * Gives the values of GAdventureRoomConfig.type, whose Within(0, 3) has to be widened if a kind is
 * added.
 */
namespace TarloData;

/// <summary>Kinds of adventure rooms.</summary>
public static class EnumAdventureRoomType
{
    public const int init = 0;
    public const int lucky = 1;
    public const int battle = 2;
    public const int leader = 3;
}
