/*
 * Writes the whole report by running five measurements in turn on one writer, with a blank line
 * between them.
 */
namespace Tarlo.Arena;

/// <summary>Measures the tables by playing with them.</summary>
internal static class BalanceCommand
{
    /// <summary>
    /// Shared by both HandsBalance calls, so that their tables differ only by the habit of one
    /// visit a day.
    /// </summary>
    private const int _runPlayers = 9, _runDays = 30;

    public static void play(ArenaGame game, int seed, TextWriter output)
    {
        HandsBalance.write(seed, _runPlayers, _runDays, new Habits(), output);
        output.WriteLine();
        HandsBalance.write(seed, _runPlayers, _runDays, new Habits(Habits.ONCE), output);
        output.WriteLine();
        AimsBalance.write(seed, AimsBalance.PLAYERS, AimsBalance.DAYS, output);
        output.WriteLine();
        DuelBalance.write(seed, output);
        output.WriteLine();
        TutorialBalance.write(game, output);
        output.WriteLine();
        SpeciesBalance.write(output);
    }
}
