namespace Tarlo.Arena;

/// <summary>Prints each aim of the balance beside what three players reached.</summary>
internal static class AimsBalance
{
    private const int _seeds = 3, _days = 92, _month = 30, _week = 7;
    private static readonly int[] _shownDays = [1, 2, 4, 7, 14, 21, 30, 45, 60, 75, 90];

    public static void write(ArenaGame game, int seed, TextWriter output)
    {
        MonthBalance[] players = [.. Enumerable.Range(seed, _seeds).Select(each => MonthBalance.play(game, each, _days))];
        MonthBalance[] careless = [.. Enumerable.Range(seed, _seeds).Select(each => MonthBalance.play(game, each, 2 * _week, true))];
        output.WriteLine("| Aim | Wanted | " + string.Join(" | ", Enumerable.Range(seed, _seeds).Select(each => $"Player {each}")) + " |");
        output.WriteLine("|---|---|" + string.Concat(players.Select(_ => "---|")));

        aim("small places won, without challenge", "95 %", player => won(player.runs(), run => run is { size: 1, hard: 0 }));
        aim("medium places won, without challenge", "80 to 95 %", player => won(player.runs(), run => run is { size: 2, hard: 0 }));
        aim("large places won, without challenge", "80 %", player => won(player.runs(), run => run is { size: 3, hard: 0 }));
        aim("won at the highest difficulty open", "50 %", player => won(player.runs(), run => run is { hard: > 0, isHardest: true }));
        for (int hard = 1; hard <= GConstant.challengeOpenLevelArr.Length; hard++)
            aim($"won at difficulty {hard}, when it is the highest", "50 %", player => won(player.runs(), run => run.isHardest && run.hard == hard));
        for (int hard = 0; hard <= GConstant.challengeOpenLevelArr.Length; hard++)
            aim($"essences for 10 energy at difficulty {hard}, from day {_month}", hard == 0 ? "" : "more than before", player => essences(player.runs(_month), hard));
        aim("won in the second week without challenge, with stones and talents", "", player => won(player.runs(_week + 1, 2 * _week), run => run.hard == 0));
        output.WriteLine($"| the same without them | clearly less | {string.Join(" | ", careless.Select(player => won(player.runs(_week + 1, 2 * _week), run => run.hard == 0)))} |");
        aim("a player's favourite in the month's winning teams", "at most 40 %", player => frequent(player.runs(1, _month)));
        output.WriteLine($"| the same over all players | at most 40 % | {frequent(players.SelectMany(player => player.runs(1, _month)))} |{string.Concat(players.Skip(1).Select(_ => " |"))}");
        aim("day of the 10th species", "1", player => dayOf(player, 10));
        aim("day of the 20th species", "2 to 7", player => dayOf(player, 20));
        aim("day of the 30th species", "15 to 21", player => dayOf(player, 30));
        aim("day of the 40th species", "61 to 90", player => dayOf(player, 40));
        aim("day of the last adventure level", "about 90", player => player.evenings.Find(evening => evening.level >= UserSystemUtils.getMaxAdventureLevel())?.day.ToString() ?? $"level {player.evenings[^1].level} on day {_days}");
        aim($"gold held on day {_month} and {_days}, in days of income", "at most 3", player => $"{idle(player, _month):0.0}, {idle(player, _days):0.0}");
        aim("runs a day", "at most 18", player => $"{player.runs(1, _month).Count() / (double)_month:0.0}");
        aim("unhatched eggs after a month", "at most 10", player => player.evenings[_month - 1].eggs.ToString());

        foreach (MonthBalance player in players)
        {
            output.WriteLine();
            MonthBalance.write(player, _shownDays, output);
        }
        output.WriteLine();
        output.WriteLine("Share of the month's winning teams, all players: " + string.Join(", ", shares(players.SelectMany(player => player.runs(1, _month)))
            .Select(share => $"{GSpriteInfoConfig.getG(share.id)!.name} {share.percent:0}")));

        void aim(string name, string wanted, Func<MonthBalance, string> measure) =>
            output.WriteLine($"| {name} | {wanted} | {string.Join(" | ", players.Select(measure))} |");
    }

    internal static string won(IEnumerable<RunResult> runs, Func<RunResult, bool> counts)
    {
        RunResult[] counted = [.. runs.Where(counts)];
        return counted.Length == 0 ? "–" : $"{100.0 * counted.Count(run => run.isWon) / counted.Length:0} % of {counted.Length}";
    }

    private static string essences(IEnumerable<RunResult> runs, int hard)
    {
        RunResult[] counted = [.. runs.Where(run => run.hard == hard)];
        return counted.Length == 0 ? "–" : $"{10.0 * counted.Sum(run => run.essences) / counted.Sum(run => run.power):0.0}";
    }

    private static IEnumerable<(int id, double percent)> shares(IEnumerable<RunResult> runs)
    {
        RunResult[] won = [.. runs.Where(run => run.isWon)];
        return won.SelectMany(run => run.species).GroupBy(id => id).Select(kind => (kind.Key, 100.0 * kind.Count() / won.Length)).OrderByDescending(share => share.Item2);
    }

    private static string frequent(IEnumerable<RunResult> runs) =>
        shares(runs).Select(share => $"{GSpriteInfoConfig.getG(share.id)!.name} {share.percent:0} %").First();

    private static string dayOf(MonthBalance player, int species) =>
        player.evenings.Find(evening => evening.species >= species)?.day.ToString() ?? $"{player.evenings[^1].species} on day {_days}";

    /// <summary>Income of the week before, from runs.</summary>
    private static double idle(MonthBalance player, int day) =>
        player.evenings[day - 1].gold / Math.Max(1, player.runs(day - _week + 1, day).Sum(run => run.gold) / (double)_week);
}
