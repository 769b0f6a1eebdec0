/*
 * Numbers the screen's states; load is 0, so an unset int starts there.
 */
namespace TarloData;

/// <summary>States of the battle screen.</summary>
public static class EnumBattleState
{
    public const int load = 0;
    public const int init = 1;
    public const int battle = 2;
    public const int formation = 3;
    public const int blessing = 4;
    public const int end = 5;
}
