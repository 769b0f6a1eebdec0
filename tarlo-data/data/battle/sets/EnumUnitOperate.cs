namespace TarloData;

/// <summary>What a unit can do in its turn.</summary>
public static class EnumUnitOperate
{
    public const int none = 0;
    public const int spellSkill = 1;
    public const int move = 2;
    public const int rest = 3;
}
