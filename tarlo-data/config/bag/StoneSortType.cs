namespace TarloData;

/// <summary>What stones are sorted by.</summary>
public static class StoneSortType
{
    public const int level = 1;
    public const int quality = 2;
    public const int shape = 3;
    public const int type = 4;
}
