namespace TarloData;

/// <summary>Qualities of resources and items.</summary>
public static class GGResQualityType
{
    public const int Common = 1;
    public const int Rare = 2;
    public const int Precious = 3;

    public static int size = 4;
}
