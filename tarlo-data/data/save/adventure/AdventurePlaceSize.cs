/*
 * Size codes that AdventurePlaceData saves as plain ints, so renumbering them would change what
 * existing saves mean.
 */
namespace TarloData;

public static class AdventurePlaceSize
{
    public const int small = 1;
    public const int mid = 2;
    public const int big = 3;
}
