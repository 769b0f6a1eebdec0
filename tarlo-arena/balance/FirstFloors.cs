namespace Tarlo.Arena;

/// <summary>A floor of the tower as somebody meets it whom the game has just sent there.</summary>
/// <param name="lead">The climbers' level above the one that the floor names, on average.</param>
internal sealed record FirstFloor(int floor, double lead, HandRun[] hands);

/// <summary>
/// The moments at which the game points to the tower: it opens, or a floor stops a land for the first time. What is tried then
/// doesn't count for the player.
/// </summary>
internal static class FirstFloors
{
    /// <summary>The guards differ each time.</summary>
    private const int _tries = 5;

    /// <summary>The floors that the game has pointed to so far.</summary>
    public static int[] getShown()
    {
        var shown = new List<int>();
        if (UserSystemUtils.getFucLockState(GLockType.Tower))
            shown.Add(1);
        int highest = Enumerable.Range(1, GElementType.size - 1).Max(area => AdventureSystemUtils.getAdventureAreaData(area)!.level.v), limit = GConstant.baseAreaLevelLimit;
        foreach (int floor in GTowerConfig.getGDic().getSortedKeyList())
        {
            if (highest < limit)
                break;
            if (GTowerConfig.getG(floor)!.maxAreaLevel is > 0 and var next)
            {
                shown.Add(floor);
                limit = next;
            }
        }
        return [.. shown];
    }

    /// <summary>Tries a floor with the sprites that the player has now.</summary>
    public static IEnumerable<FirstFloor> attempt(ArenaGame game, int floor)
    {
        string save = Json.toText(GPlayer.data);
        GPlayer.data.adventure.towerLayer = floor;
        GTowerConfig row = GTowerConfig.getG(floor)!;
        string before = Json.toText(GPlayer.data);
        for (int i = 0; i < _tries && TowerFloor.getClimbers(row) is { } climbers; i++)
        {
            double lead = climbers.Average(sprite => sprite.level.v) - row.spriteLevel;
            yield return new FirstFloor(floor, lead, Replay.play(game, hand => TowerFloor.play(climbers, hand)));
            game.goOn(Json.read<PlayerData>(before)!);
        }
        game.goOn(Json.read<PlayerData>(save)!);
    }
}
