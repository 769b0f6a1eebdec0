namespace Tarlo.Arena;

/// <summary>Measures the tables by playing with them.</summary>
internal static class BalanceCommand
{
    public static void play(ArenaGame game, int seed, TextWriter output)
    {
        HandsBalance.write(seed, HandsBalance.PLAYERS, HandsBalance.DAYS, new Habits(), output);
        output.WriteLine();
        AimsBalance.write(seed, AimsBalance.PLAYERS, AimsBalance.DAYS, output);
        output.WriteLine();
        TutorialBalance.write(game, output);
        output.WriteLine();
        SpeciesBalance.write(output);
    }
}
