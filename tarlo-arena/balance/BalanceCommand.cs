namespace Tarlo.Arena;

/// <summary>Measures the tables by playing with them.</summary>
static class BalanceCommand
{
    public static void play(ArenaGame game, int seed, TextWriter output)
    {
        output.WriteLine("Each cell: runs won, life left after a win, rounds of a battle.");
        output.WriteLine();
        BattleBalance.write(output);
        output.WriteLine();
        game.beginAnew(seed);
        MonthBalance.write(game, output);
    }
}
