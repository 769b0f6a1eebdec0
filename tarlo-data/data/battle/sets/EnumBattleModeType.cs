/*
 * Numbers the battle modes; an int never set reads as none.
 */
namespace TarloData;

/// <summary>Kinds of battles.</summary>
public static class EnumBattleModeType
{
    public const int none = 0;
    public const int normal = 1;
    public const int tower = 2;
    public const int pvp = 3;
    public const int guide = 4;
}
