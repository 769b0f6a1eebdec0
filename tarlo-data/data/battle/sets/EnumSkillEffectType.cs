namespace TarloData;

/// <summary>What a skill does.</summary>
public static class EnumSkillEffectType
{
    public const int none = 0;
    public const int cure = 2;
    public const int hit = 1;
}
