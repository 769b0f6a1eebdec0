namespace TarloData;

/// <summary>What a reward gives.</summary>
public static class EnumRewardType
{
    public const int none = 0;
    public const int res = 1;
    public const int item = 2;
    public const int stone = 3;
    public const int sprite = 4;
}
