namespace TarloData;

/// <summary>How a battle begins: the team surprises, is surprised, or both meet.</summary>
public static class EnumBattleType
{
    public const int none = 0;
    public const int sneakBattle = 1;
    public const int surpriseBattle = 2;
    public const int contactBattle = 3;
}
