namespace TarloGame;

/// <summary>How far apart the cards stand, in design pixels.</summary>
public static class AreaSize
{
    /// <summary>From one row to the next.</summary>
    public const int rowInterval = 190;

    /// <summary>Between the front rows of the two sides.</summary>
    public const int factionDis = 272;

    /// <summary>From one card of a row to the next, which is two columns.</summary>
    public const int itemWidth = 156;
}
