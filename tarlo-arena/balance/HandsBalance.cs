/*
 * Plays a group of players through their days and writes four Markdown tables on how much the
 * choice of hand decides. PlayerPlan.playAll delivers a MonthBalance for each player; write
 * flattens their evenings into runs, floors and first floors and from then on only filters and
 * groups these. The local functions at its end share the played data and the output: runs, handsOf
 * and leads select, compare and announce turn a selection into a row, within and share into a
 * cell.
 */
namespace Tarlo.Arena;

/// <summary>Whether fights are decided by how they are fought: each run is played by several hands from the same state.</summary>
internal static class HandsBalance
{
    /// <summary>Few and short, to be asked after each change of a table.</summary>
    public const int PLAYERS = 4, DAYS = 14;

    private const int _firstDays = 3;
    private static readonly (int from, int to)[] _firstRuns = [(1, 3), (4, 6), (7, 12), (13, 20)];
    /// <summary>
    /// The sensible hand has to stay first: compare and the tower's row in announce read hands[0]
    /// as its result, and the other columns follow by position.
    /// </summary>
    private static readonly string[] _hands = [.. Hand.careless.Prepend(Hand.sensible).Select(hand => hand.name)];

    public static void write(int seed, int players, int days, Habits habits, TextWriter output)
    {
        // Comparing is forced on in a copy of the habits, whatever the caller chose, because
        // compare reads a result for each hand from each run.
        MonthBalance[] played = PlayerPlan.playAll(seed, players, days, habits with { comparesHands = true });
        FloorResult[] floors = [.. played.SelectMany(player => player.evenings).SelectMany(evening => evening.floors)];
        string visits = habits.visits == Habits.ONCE ? "one visit" : $"{habits.visits} visits";
        output.WriteLine($"{players} players, {days} days, {visits} a day. Each run is played by all hands, from the same state and with the same luck. "
            + "Won, in per cent, with what is wanted; rounds a battle and the life left after a won run are the sensible hand's.");
        output.WriteLine();
        output.writeRow(["Without difficulty", .. _hands, "runs", "rounds", "life left"]);
        output.writeRow([.. Enumerable.Repeat("---", _hands.Length + 4)]);
        compare($"small, first {_firstDays} days", ["97 or more", "at most 85", "", "at most 70"], runs(1, _firstDays, 1));
        compare("small, later", ["about 95", "at most 75", "", "at most 50"], runs(_firstDays + 1, days, 1));
        compare("medium", ["80 to 95", "at most 55", "", "at most 30"], runs(1, days, 2));
        compare("large", ["about 80", "at most 40", "", "at most 15"], runs(1, days, 3));
        compare("highest difficulty open", ["about half", "at most 20", "", "at most 10"], handsOf(played.SelectMany(player => player.runs()).Where(run => run.isAtLimit)));
        compare("next floor of the tower", ["", "", "", ""], [.. floors.Select(floor => floor.hands)]);

        output.WriteLine();
        output.WriteLine("The first adventures, whatever their size. The player goes to the land that has grown least:");
        output.WriteLine();
        output.writeRow(["Adventures", .. _hands, "runs", "rounds", "life left", "team's level above the land's"]);
        output.writeRow([.. Enumerable.Repeat("---", _hands.Length + 5)]);
        foreach ((int from, int to) in _firstRuns)
        {
            // Take comes before Skip, so that both ends count from the player's first run: for 4
            // to 6, six are taken and three skipped. A player with fewer runs adds what he has.
            RunResult[] first = [.. played.SelectMany(player => player.runs().Take(to).Skip(from - 1))];
            compare($"{from} to {to}", ["", "", "", ""], handsOf(first), first.Select(run => run.lead));
        }

        output.WriteLine();
        output.WriteLine("Floors of the tower, tried when the game points to them: to the first as the tower opens, to others as they stop a land for the first time:");
        output.WriteLine();
        output.writeRow(["Floor", .. _hands, "tries", "rounds", "life left", "team's level above the floor's"]);
        output.writeRow([.. Enumerable.Repeat("---", _hands.Length + 5)]);
        foreach (var floor in played.SelectMany(player => player.evenings).SelectMany(evening => evening.firsts).GroupBy(first => first.floor).OrderBy(floor => floor.Key))
            compare($"{floor.Key}", ["about 80", "", "", ""], [.. floor.Select(first => first.hands)], floor.Select(first => first.lead));

        output.WriteLine();
        output.WriteLine("Won by the sensible hand, by the team's level beside the one that is announced:");
        output.WriteLine();
        output.writeRow(["", "2 or more below", "the same", "2 or more above"]);
        output.writeRow(["---", "---", "---", "---"]);
        announce("small places", leads(1));
        announce("medium places", leads(2));
        announce("large places", leads(3));
        announce("floors of the tower", floors.Select(floor => (floor.lead, floor.hands[0].isWon)));

        HandRun[][] runs(int from, int to, int size) => handsOf(played.SelectMany(player => player.runs(from, to)).Where(run => run.isPlain(size)));

        static HandRun[][] handsOf(IEnumerable<RunResult> runs) => [.. runs.Select(run => run.hands)];

        IEnumerable<(double lead, bool isWon)> leads(int size) =>
            played.SelectMany(player => player.runs()).Where(run => run.isPlain(size)).Select(run => (run.lead, run.isWon));

        // The aims set how many hands get a column: aim i goes with hands[i], so there must be as
        // many as names in _hands. An empty one adds nothing to the per cent.
        void compare(string name, string[] wanted, HandRun[][] runs, IEnumerable<double>? leads = null)
        {
            // Averages of nothing throw, so a kind without runs gets no row.
            if (runs.Length == 0)
                return;
            HandRun[] own = [.. runs.Select(hands => hands[0])];
            IEnumerable<string> won = wanted.Select((aim, i) => share(runs.Select(hands => hands[i].isWon)) + (aim == "" ? "" : $" ({aim})"));
            // Summed before dividing, so that long runs weigh more: 6 rounds in 2 battles and 20
            // in 4 give 26 / 6 = 4.3, not the 4.0 between 3 and 5.
            double rounds = (double)own.Sum(run => run.rounds) / own.Sum(run => run.battles);
            // Lost runs are left out; without a win the default 0 is averaged and the cell reads 0
            // %.
            double life = own.Where(run => run.isWon).Select(run => run.life).DefaultIfEmpty().Average();
            IEnumerable<string> lead = leads == null ? [] : [$"{leads.Average():0.0}"];
            output.writeRow([name, .. won, $"{runs.Length}", $"{rounds:0.0}", $"{100 * life:0} %", .. lead]);
        }

        // A team's average can be a fraction, so the bounds lie between whole levels: a lead of
        // 1.3 counts as the same and 1.5 as above, while -1.5 is still the same, as a range
        // includes its start and not its end.
        void announce(string name, IEnumerable<(double lead, bool isWon)> tries) =>
            output.writeRow([name, .. new[] { (double.MinValue, -1.5), (-1.5, 1.5), (1.5, double.MaxValue) }.Select(range => within(tries, range.Item1, range.Item2))]);

        static string within(IEnumerable<(double lead, bool isWon)> tries, double from, double to)
        {
            bool[] counted = [.. tries.Where(one => one.lead >= from && one.lead < to).Select(one => one.isWon)];
            return counted.Length == 0 ? "–" : $"{share(counted)} % of {counted.Length}";
        }

        static string share(IEnumerable<bool> won) => $"{100 * won.Average(isWon => isWon ? 1.0 : 0):0}";
    }
}
