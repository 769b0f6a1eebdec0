/*
 * Tells a running battle, notEnd, from the unset value, none.
 */
namespace TarloData;

/// <summary>Where a battle stands.</summary>
public static class EnumBattleResultState
{
    public const int none = 0;
    public const int lose = 1;
    public const int notEnd = 2;
    public const int win = 3;
}
