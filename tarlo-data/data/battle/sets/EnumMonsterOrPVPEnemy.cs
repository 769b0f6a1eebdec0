/*
 * Tells monsters from PVP enemies, with 0 for neither.
 */
namespace TarloData;

/// <summary>Kinds of opponents.</summary>
public static class EnumMonsterOrPVPEnemy
{
    public const int none = 0;
    public const int monster = 1;
    public const int pvpEnemy = 2;
}
