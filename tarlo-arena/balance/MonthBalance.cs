/*
 * Plays one player's game day by day into a list of evenings, and sums up such lists of many
 * players at chosen days. play fills the record in the player's own process; runs picks from it by
 * day, for write here and for HandsBalance.
 */
namespace Tarlo.Arena;

/// <summary>The first days of a player, up to three months.</summary>
internal sealed record MonthBalance(List<Evening> evenings)
{
    public static MonthBalance play(ArenaGame game, PlayerPlan plan)
    {
        game.beginAnew(plan.seed);
        DaysCommand.playTutorial();
        var record = new MonthBalance([]);
        // Evening n - 1 holds day n, which write relies on to look up a day.
        for (int day = 1; day <= plan.days; day++)
            record.evenings.Add(Evening.after(day, PlayerSession.playDay(game, plan.habits)));
        return record;
    }

    public IEnumerable<RunResult> runs(int from = 1, int to = int.MaxValue) =>
        evenings.Where(evening => evening.day >= from && evening.day <= to).SelectMany(evening => evening.runs);

    /// <summary>Shares of all players' runs, and where the player in the middle stood.</summary>
    public static void write(MonthBalance[] players, int[] days, TextWriter output)
    {
        output.WriteLine("| Day | Won since: small | Medium | Large | Hardest | Adventure level | Lands | Best sprites | Tower floor | Gold | Species |");
        output.WriteLine("|---|---|---|---|---|---|---|---|---|---|---|");
        int last = 0;
        foreach (int day in days)
        {
            // Each row covers the days after the last one: with days 7 and 30, the runs of 1 to 7,
            // then those of 8 to 30. The days must therefore rise.
            RunResult[] runs = [.. players.SelectMany(player => player.runs(last + 1, day))];
            last = day;
            output.writeRow(
                $"{day}",
                won(run => run.isPlain(1)),
                won(run => run.isPlain(2)),
                won(run => run.isPlain(3)),
                won(run => run.isAtLimit),
                middle(evening => evening.level),
                middle(evening => evening.area),
                middle(evening => evening.sprite),
                middle(evening => evening.floor),
                middle(evening => evening.gold, "N0"),
                middle(evening => evening.species));

            string won(Func<RunResult, bool> counts) => runs.Any(counts) ? $"{AimsBalance.winRate(runs.Where(counts)):0} %" : "–";

            // Sorts and takes the element at half the length: the third of 5 players, and of 4 the
            // upper of the middle two.
            string middle(Func<Evening, double> measure, string format = "0") =>
                players.Select(player => measure(player.evenings[day - 1])).Order().ElementAt(players.Length / 2).ToString(format);
        }
    }
}
