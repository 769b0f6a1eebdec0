namespace Tarlo.Arena;

/// <summary>A run as it ended.</summary>
internal sealed record RunResult
{
    public required int size { get; init; }
    /// <summary>The difficulty chosen; 0 for none.</summary>
    public required int hard { get; init; }
    /// <summary>No higher one was open.</summary>
    public required bool isHardest { get; init; }
    /// <summary>What makes the place harder once a difficulty is chosen.</summary>
    public required int challenge { get; init; }
    /// <summary>The team's level above the land's, on average.</summary>
    public required double lead { get; init; }
    /// <summary>How it went for each hand that played it; the first one's counts.</summary>
    public required HandRun[] hands { get; init; }
    /// <summary>The energy that it took.</summary>
    public required int power { get; init; }
    public required int[] species { get; init; }
    public required int gold { get; init; }
    public required int essences { get; init; }
    public required int eggs { get; init; }

    public bool isWon => hands[0].isWon;

    /// <summary>A place of that size, without a difficulty.</summary>
    public bool isPlain(int size) => this.size == size && hard == 0;

    /// <summary>As hard as it could be chosen.</summary>
    public bool isAtLimit => hard > 0 && isHardest;
}
