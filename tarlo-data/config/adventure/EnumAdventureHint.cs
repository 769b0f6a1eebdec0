namespace TarloData;

/// <summary>What a run tells the player once, as bits.</summary>
public static class EnumAdventureHint
{
    /// <summary>There is a way back to the starting places.</summary>
    public const int wayBack = 1;
    /// <summary>After each run the map offers other places.</summary>
    public const int otherPlaces = 4;
}
