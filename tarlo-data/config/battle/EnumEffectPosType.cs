namespace TarloData;

/// <summary>For how many rows an effect is drawn.</summary>
public static class EnumEffectPosType
{
    /// <summary>It stands on each row that is hit.</summary>
    public const int singleRow = 1;
    /// <summary>It stands once, in the middle of the rows that are hit; so does the next.</summary>
    public const int doubleRow = 2;
    public const int triplexRow = 3;
}
