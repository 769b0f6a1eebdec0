namespace Tarlo.Arena;

/// <summary>
/// Places a team as a player does who has seen what hits do: everybody in a row that is struck is hurt, so the rows are shared out.
/// </summary>
internal static class TeamRows
{
    private const int _rows = 3;

    /// <summary>The row of each sprite, in the order given: those that like the front stand before the others.</summary>
    public static int[] share(IReadOnlyList<SpriteData> team)
    {
        int[] rows = new int[team.Count];
        int place = 0;
        foreach (int i in Enumerable.Range(0, team.Count).OrderBy(i => GSpriteInfoConfig.getG(team[i].spriteCfgId)!.hobbyRow).ThenByDescending(i => GSpriteInfoConfig.getG(team[i].spriteCfgId)!.hp))
            rows[i] = 1 + place++ * _rows / team.Count;
        return rows;
    }
}
