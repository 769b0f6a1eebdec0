namespace Tarlo.Arena;

/// <summary>Lets every hand play on from the same moment, with the same luck ahead.</summary>
internal static class Replay
{
    /// <summary>The sensible hand comes last, and what it does stays.</summary>
    public static HandRun[] play(ArenaGame game, Func<Hand, HandRun> fight)
    {
        string save = Json.toText(GPlayer.data);
        int seed = MathUtils.randomInt();
        var runs = new List<HandRun>();
        foreach (Hand hand in Hand.careless)
        {
            MathUtils.setSeed(seed);
            runs.Add(fight(hand));
            game.goOn(Json.read<PlayerData>(save)!);
        }
        MathUtils.setSeed(seed);
        return [fight(Hand.sensible), .. runs];
    }
}
