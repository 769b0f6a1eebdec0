namespace Tarlo.Arena;

/// <summary>Measures the tables by playing with them.</summary>
internal static class BalanceCommand
{
    public static void play(ArenaGame game, int seed, TextWriter output)
    {
        BattleBalance.write(game, output);
        output.WriteLine();
        SpeciesBalance.write(output);
        output.WriteLine();
        game.beginAnew(seed);
        MonthBalance.write(game, output);
    }
}
