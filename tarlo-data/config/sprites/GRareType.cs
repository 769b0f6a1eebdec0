/*
 * Numbers the rarities upwards from D to SSS, an order that the loops in GRareTypeConfigEx rely
 * on.
 */
namespace TarloData;

/// <summary>Rarity ids.</summary>
public static class GRareType
{
    public const int D = 1;
    public const int C = 2;
    public const int B = 3;
    public const int A = 4;
    public const int S = 5;
    public const int SS = 6;
    public const int SSS = 7;

    public static int size = 8;
}
