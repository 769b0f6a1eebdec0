namespace Tarlo.Arena;

/// <summary>How a run or a floor went for one hand.</summary>
/// <param name="life">Share of the team's life that was left after a win.</param>
internal sealed record HandRun(string hand, bool isWon, int battles, int rounds, float life);
