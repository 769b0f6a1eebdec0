namespace TarloData;

/// <summary>For how many rows an effect is drawn. It stands once, in the middle of the rows that are hit, however many these are.</summary>
public static class EnumEffectPosType
{
    public const int singleRow = 1;
    public const int doubleRow = 2;
    public const int triplexRow = 3;
}
