namespace TarloData;

/// <summary>Limits that the adventure level sets.</summary>
public static class EnumAdventureLevelLimitType
{
    public const int spriteLevel = 1;
    public const int spriteSpace = 2;
    public const int stoneEnhance = 3;
}
