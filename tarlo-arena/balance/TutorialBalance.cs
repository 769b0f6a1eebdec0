/*
 * Plays 200 tutorials, each from a new game seeded with its number from 0 to 199, and writes their
 * sums as one line.
 */
namespace Tarlo.Arena;

/// <summary>The first battles, which nobody should lose.</summary>
internal static class TutorialBalance
{
    private const int _tutorials = 200;

    public static void write(ArenaGame game, TextWriter output)
    {
        var tally = new Tally();
        int fallen = 0;
        for (int i = 0; i < _tutorials; i++)
        {
            game.beginAnew(i);
            var run = new TutorialRun(tally.addBattle);
            tally.addRun(run.play(), run.lifeLeft);
            fallen += run.fallen;
        }
        // Leaves a new game behind, not the state after the last tutorial.
        game.beginAnew();
        output.WriteLine($"Tutorial, with what its steps leave open chosen by chance: {tally.winRate:0} % won, {tally.lifeLeft:0} % life left, "
            + $"{tally.rounds:0.0} rounds a battle, {fallen} sprites fell in {_tutorials} runs.");
    }
}
