namespace Tarlo.Arena;

/// <summary>Whether fights are decided by how they are fought: each run is played by several hands from the same state.</summary>
internal static class HandsBalance
{
    public const int PLAYERS = 4, DAYS = 14;

    private const int _firstDays = 3;
    private static readonly string[] _hands = [.. Hand.careless.Prepend(Hand.sensible).Select(hand => hand.name)];

    public static void write(int seed, int players, int days, Habits habits, TextWriter output)
    {
        MonthBalance[] played = PlayerPlan.playAll(seed, players, days, habits with { comparesHands = true });
        output.WriteLine($"{players} players, {days} days, {habits.visits} visits a day. Runs won, in per cent; rounds a battle and the life left after a won run are the sensible hand's.");
        output.WriteLine();
        output.WriteLine($"| Without difficulty | {string.Join(" | ", _hands)} | runs | rounds | life left |");
        output.WriteLine($"|---|{string.Concat(_hands.Select(_ => "---|"))}---|---|---|");
        line($"small, first {_firstDays} days", runs(1, _firstDays, run => run is { size: 1, hard: 0 }));
        line("small, later", runs(_firstDays + 1, days, run => run is { size: 1, hard: 0 }));
        line("medium", runs(1, days, run => run is { size: 2, hard: 0 }));
        line("large", runs(1, days, run => run is { size: 3, hard: 0 }));
        line("highest difficulty open", runs(1, days, run => run is { hard: > 0, isHardest: true }));
        line("next floor of the tower", [.. played.SelectMany(player => player.evenings).SelectMany(evening => evening.floors).Select(floor => floor.hands)]);

        output.WriteLine();
        output.WriteLine("Won by the sensible hand, by how far the team is above the level that is announced:");
        output.WriteLine();
        output.WriteLine("| | 2 or more below | the same | 2 or more above | 5 or more above |");
        output.WriteLine("|---|---|---|---|---|");
        honest("small places", played.SelectMany(player => player.runs()).Where(run => run is { size: 1, hard: 0 }).Select(run => (run.lead, run.isWon)));
        honest("medium places", played.SelectMany(player => player.runs()).Where(run => run is { size: 2, hard: 0 }).Select(run => (run.lead, run.isWon)));
        honest("floors of the tower", played.SelectMany(player => player.evenings).SelectMany(evening => evening.floors).Select(floor => (floor.lead, floor.hands[0].isWon)));

        void honest(string name, IEnumerable<(double lead, bool isWon)> tries) => output.WriteLine($"| {name} | {won(tries, double.MinValue, -1.5)} | {won(tries, -1.5, 1.5)} | {won(tries, 1.5, 4.5)} | {won(tries, 4.5, double.MaxValue)} |");

        static string won(IEnumerable<(double lead, bool isWon)> tries, double from, double to)
        {
            bool[] counted = [.. tries.Where(one => one.lead >= from && one.lead < to).Select(one => one.isWon)];
            return counted.Length == 0 ? "–" : $"{100 * counted.Average(isWon => isWon ? 1.0 : 0):0} % of {counted.Length}";
        }

        HandRun[][] runs(int from, int to, Func<RunResult, bool> counts) => [.. played.SelectMany(player => player.runs(from, to)).Where(counts).Select(run => run.hands)];

        void line(string name, HandRun[][] runs)
        {
            if (runs.Length == 0)
                return;
            HandRun[] own = [.. runs.Select(hands => hands[0])];
            string won = string.Join(" | ", _hands.Select((_, i) => $"{100 * runs.Average(hands => hands[i].isWon ? 1.0 : 0):0}"));
            output.WriteLine($"| {name} | {won} | {runs.Length} | {(double)own.Sum(run => run.rounds) / own.Sum(run => run.battles):0.0} | {100 * own.Where(run => run.isWon).Select(run => run.life).DefaultIfEmpty().Average():0} % |");
        }
    }
}
