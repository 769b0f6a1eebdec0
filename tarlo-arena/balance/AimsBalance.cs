/*
 * Simulates groups of players over days and writes a Markdown table that sets each wanted value
 * beside the measured one. Three groups are played first: the usual one, one with careless habits
 * and one with a single visit a day. Rows are then made by two local helpers: won pools the runs
 * of a group into a win rate, and middleOf takes a number from each player and shows the median
 * with both extremes. The private methods below work out those numbers from a player's evenings
 * and runs. Day-by-day tables, challenges and species shares follow the table.
 */
namespace Tarlo.Arena;

/// <summary>Prints each aim of the balance beside what the players reached.</summary>
internal static class AimsBalance
{
    /// <summary>The luck of three differs too much to judge by.</summary>
    public const int PLAYERS = 9;
    /// <summary>Three months.</summary>
    public const int DAYS = 92;

    /// <summary>
    /// _large is compared both with the count of sizes open and with the largest size offered, so
    /// sizes must be numbered from 1 up to it.
    /// </summary>
    private const int _month = 30, _week = 7, _large = 3;
    private static readonly int[] _shownDays = [1, 2, 4, 7, 14, 21, 30, 45, 60, 75, 90];

    public static void write(int seed, int count, int days, TextWriter output)
    {
        // All three groups get the same seed and count, so that habits are what sets them apart.
        // The careless play 14 days, enough for the second week, and the evening players 30; a
        // measure that looks at later days must not be given these groups.
        MonthBalance[] players = PlayerPlan.playAll(seed, count, days, new Habits());
        MonthBalance[] careless = PlayerPlan.playAll(seed, count, 2 * _week, new Habits(isCareless: true));
        MonthBalance[] evenings = PlayerPlan.playAll(seed, count, _month, new Habits(Habits.ONCE));
        output.WriteLine($"{count} players, {days} days. Shares are of all their runs; days and amounts are those of the player in the middle.");
        output.WriteLine();
        output.WriteLine("| Aim | Wanted | Measured | Lowest and highest player |");
        output.WriteLine("|---|---|---|---|");

        won("small places won, without challenge", "about 95 %", players, player => player.runs().Where(run => run.isPlain(1)));
        won("medium places won, without challenge", "80 to 95 %", players, player => player.runs().Where(run => run.isPlain(2)));
        won("large places won, without challenge", "about 80 %", players, player => player.runs().Where(run => run.isPlain(3)));
        won("won at the highest difficulty open", "about half", players, player => player.runs().Where(run => run.isAtLimit));
        // Holds 0 for no difficulty and then one number for each opening level: three opening
        // levels give 0, 1, 2, 3.
        int[] difficulties = [.. Enumerable.Range(0, GConstant.challengeOpenLevelArr.Length + 1)];
        foreach (int hard in difficulties.Skip(1))
            won($"won at difficulty {hard}, when it is the highest", "about half", players, player => player.runs().Where(run => run.isHardest && run.hard == hard));
        // Difficulty 0 has no easier one to be compared with, so its wanted column stays blank.
        foreach (int hard in difficulties)
            middle($"essences for 10 energy at difficulty {hard}, from day {_month}", hard == 0 ? "" : "more than before", player => essences(player.runs(_month), hard), "0.0");
        won("won in the second week without challenge, with stones and talents", "", players, secondWeek);
        won("the same without them", "clearly less", careless, secondWeek);
        // The percent sign is quoted in the format because a bare one would make .NET multiply by
        // 100 again. First needs each player to have won at least one run in the month.
        middle("a player's favourite in the month's winning teams", "at most 40 %", player => shares(player.runs(1, _month)).First().percent, "0' %'");
        middle("day of the 10th species", "1", player => dayOf(player, evening => evening.species >= 10));
        middle("day of the 20th species", "2 to 7", player => dayOf(player, evening => evening.species >= 20));
        middle("day of the 30th species", "15 to 21", player => dayOf(player, evening => evening.species >= 30));
        middle("day of the 40th species", "61 to 90", player => dayOf(player, evening => evening.species >= 40));
        middle("day of the last adventure level", "about 90", player => dayOf(player, evening => evening.level >= UserSystemUtils.getMaxAdventureLevel()));
        // Evenings are looked up by day - 1, so both days must have been played: days has to be 30
        // or more.
        foreach (int day in new[] { _month, days })
        {
            // Divides what is held by the average daily income of the seven days that end with
            // this one. With 2100 gold earned in that week, a day brings 300, and 900 held makes
            // 3.0. Income below 1 a day counts as 1, so that nothing is divided by zero.
            middle($"gold held on day {day}, in days of income", "at most 3", player => idle(player, day, evening => evening.gold, run => run.gold), "0.0");
            middle($"essences held on day {day}, in days of income", "at most 3", player => idle(player, day, evening => evening.essences, run => run.essences), "0.0");
        }
        middle("runs a day", "at most 18", player => player.runs(1, _month).Count() / (double)_month, "0.0");
        middle("unhatched eggs after a month", "at most 10", player => player.evenings[_month - 1].eggs);

        middleOf(evenings, "evenings that offer a large place once these are open, with one visit a day", "all", offered, "0' %'");
        foreach ((string who, MonthBalance[] all) in new[] { ("", players), (", with one visit a day", evenings) })
        {
            middleOf(all, $"gold of a day's runs in the month, for each that all its videos give{who}", "2 or more", goldBesideVideos, "0.0");
            // Day 23 to day 30, both included, are eight days, hence the division by _week + 1;
            // the .0 keeps the fraction.
            middleOf(all, $"eggs of a day's runs in the fourth week{who}", "1 to 2", player => player.runs(_month - _week, _month).Sum(run => run.eggs) / (_week + 1.0), "0.0");
            // Counts the different combinations among the first 30 evenings. The first evening
            // counts as one, so 30 is the most that can be reached. Days on which nothing rose
            // repeat the combination before and add nothing.
            middleOf(all, $"evenings of the first month that bring a species, floor, size or difficulty{who}", "most",
                player => news(player, evening => (evening.species, evening.floor, evening.sizes, evening.hard)));
            // area is an average over the lands, so a rise in one land's level is enough to make a
            // new combination.
            middleOf(all, $"evenings that bring one of these or a land's level{who}", $"{_month}",
                player => news(player, evening => (evening.species, evening.floor, evening.sizes, evening.hard, evening.area)));
        }

        output.WriteLine();
        // Days that were not played are left out, since there is no evening to show for them.
        MonthBalance.write(players, [.. _shownDays.Where(day => day <= days)], output);
        output.WriteLine();
        output.WriteLine("With one visit a day:");
        output.WriteLine();
        MonthBalance.write(evenings, [.. _shownDays.Where(day => day <= _month)], output);
        output.WriteLine();
        // isAtLimit needs a difficulty above 0, so these runs have a challenge to be grouped by.
        var challenges = players.SelectMany(player => player.runs()).Where(run => run.isAtLimit).GroupBy(run => nameOf(run.challenge)).OrderByDescending(winRate);
        output.WriteLine("Won at the highest difficulty open, by challenge: " + string.Join(", ", challenges.Select(challenge => $"{challenge.Key} {winRate(challenge):0}")));
        output.WriteLine();
        output.WriteLine("Share of the winning teams, in per cent:");
        output.WriteLine();
        foreach (int hard in difficulties)
            output.WriteLine($"- difficulty {hard}: " + string.Join(", ", shares(players.SelectMany(player => player.runs()).Where(run => run.hard == hard))
                .Select(share => $"{GSpriteInfoConfig.getG(share.id)!.name} {share.percent:0}")));

        void won(string name, string wanted, MonthBalance[] who, Func<MonthBalance, IEnumerable<RunResult>> choose)
        {
            // Players without a matching run are left out, since an average of nothing would
            // throw. If nobody has one, the row is not written.
            RunResult[][] runs = [.. who.Select(player => choose(player).ToArray()).Where(runs => runs.Length > 0)];
            if (runs.Length == 0)
                return;
            // The measured rate pools the runs, so whoever has more of them weighs more. With 1 of
            // 2 won by one player and 8 of 8 by another, the row says 90 % of 10, and 50 to 100 %.
            double[] each = [.. runs.Select(winRate).Order()];
            output.writeRow(name, wanted, $"{winRate(runs.SelectMany(own => own)):0} % of {runs.Sum(own => own.Length)}", $"{each[0]:0} to {each[^1]:0} %");
        }

        void middle(string name, string wanted, Func<MonthBalance, double> measure, string format = "0") => middleOf(players, name, wanted, measure, format);

        void middleOf(MonthBalance[] who, string name, string wanted, Func<MonthBalance, double> measure, string format = "0")
        {
            // Of nine sorted values, index 4 is the middle one; of an even number, the upper of
            // the two in the middle is taken. Players who never reached a day give infinity, which
            // sorts last.
            double[] each = [.. who.Select(measure).Order()];
            output.writeRow(name, wanted, show(each[each.Length / 2]), $"{show(each[0])} to {show(each[^1])}");

            // Infinity means not reached in the days played, so it is shown as later than the last
            // of them.
            string show(double value) => double.IsInfinity(value) ? $"after {days}" : value.ToString(format);
        }
    }

    /// <summary>
    /// A challenge is named after the first ability in its list.
    /// </summary>
    private static string nameOf(int challenge) => GBattleAbilityConfig.getG(GAdventureChallengeConfig.getG(challenge)!.abblityArr[0])!.name;

    /// <summary>
    /// Day 8 to day 14, and only runs without a difficulty, so that stones and talents are judged
    /// apart from challenges.
    /// </summary>
    private static IEnumerable<RunResult> secondWeek(MonthBalance player) => player.runs(_week + 1, 2 * _week).Where(run => run.hard == 0);

    /// <summary>
    /// In per cent. The sequence must not be empty, or Average throws.
    /// </summary>
    internal static double winRate(IEnumerable<RunResult> runs) => 100 * runs.Average(run => run.isWon ? 1.0 : 0);

    private static double essences(IEnumerable<RunResult> runs, int hard)
    {
        RunResult[] counted = [.. runs.Where(run => run.hard == hard)];
        // Totals are divided, not the rates of single runs: 36 essences for 120 energy make 3.0. A
        // player without such runs gives NaN, not an exception.
        return 10.0 * counted.Sum(run => run.essences) / counted.Sum(run => run.power);
    }

    private static IEnumerable<(int id, double percent)> shares(IEnumerable<RunResult> runs)
    {
        RunResult[] won = [.. runs.Where(run => run.isWon)];
        // The share is of winning teams, not of places in them, so the shares add up to more than
        // 100 when teams have several sprites: a species in 3 of 4 winning teams has 75. Without a
        // win the result is empty and nothing is divided.
        return won.SelectMany(run => run.species).GroupBy(id => id).Select(kind => (kind.Key, 100.0 * kind.Count() / won.Length)).OrderByDescending(share => share.Item2);
    }

    /// <summary>Infinite when he never got there.</summary>
    private static double dayOf(MonthBalance player, Predicate<Evening> isReached) => player.evenings.Find(isReached)?.day ?? double.PositiveInfinity;

    /// <summary>Income of the week before, from runs.</summary>
    private static double idle(MonthBalance player, int day, Func<Evening, int> held, Func<RunResult, int> income) =>
        held(player.evenings[day - 1]) / Math.Max(1, player.runs(day - _week + 1, day).Sum(income) / (double)_week);

    /// <summary>
    /// Only evenings with exactly three sizes open count. If there were none, DefaultIfEmpty
    /// supplies a single 0, and the player is shown with 0 % where Average would have thrown.
    /// </summary>
    private static double offered(MonthBalance player) =>
        100 * player.evenings.Where(evening => evening.sizes == _large).Select(evening => evening.largest == _large ? 1.0 : 0).DefaultIfEmpty().Average();

    /// <summary>What a day's runs bring, in all the gold that its videos could give.</summary>
    private static double goldBesideVideos(MonthBalance player)
    {
        // The number of videos in a day, from the advert table. If there were 4 and each gave 50
        // gold, a day whose runs bring 600 would count as 3; these daily ratios are then averaged,
        // so each day weighs the same.
        double videos = GAdvertTypeConfig.getG(GAdvertType.MoreGold)!.dayCount;
        return player.evenings.Take(_month).Average(evening => evening.runs.Sum(run => run.gold) / (evening.video * videos));
    }

    /// <summary>Evenings that stood above the one before in anything; everything rises only.</summary>
    private static int news<T>(MonthBalance player, Func<Evening, T> stand) =>
        player.evenings.Take(_month).Select(stand).Distinct().Count();
}
