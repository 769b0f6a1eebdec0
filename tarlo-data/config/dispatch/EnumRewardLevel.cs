namespace TarloData;

/// <summary>Grades of a dispatch cell's reward.</summary>
public static class EnumRewardLevel
{
    public const int none = 0;
    public const int min = 1;
    public const int mid = 2;
    public const int max = 3;
}
