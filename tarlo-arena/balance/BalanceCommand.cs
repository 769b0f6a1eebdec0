namespace Tarlo.Arena;

/// <summary>Measures the tables by playing with them.</summary>
internal static class BalanceCommand
{
    public static void play(ArenaGame game, int seed, TextWriter output)
    {
        AimsBalance.write(seed, output);
        output.WriteLine();
        TutorialBalance.write(game, output);
        output.WriteLine();
        SpeciesBalance.write(output);
    }
}
