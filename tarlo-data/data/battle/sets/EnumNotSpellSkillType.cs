namespace TarloData;

/// <summary>Why a skill can't be used.</summary>
public static class EnumNotSpellSkillType
{
    public const int none = 0;
    public const int Silence = 1;
    public const int CD = 2;
    public const int Pos = 3;
    public const int NoneTarget = 4;
}
