namespace Tarlo.Arena;

/// <summary>The first days of a player, up to three months.</summary>
/// <param name="evenings">How he stood at each day's end.</param>
internal sealed record MonthBalance(List<MonthBalance.Evening> evenings)
{
    /// <summary>How he stood at a day's end.</summary>
    /// <param name="area">The level that his lands have on average.</param>
    /// <param name="sprite">The average level of his best team.</param>
    /// <param name="sizes">Of places that he can be offered.</param>
    /// <param name="largest">The largest place that he was offered.</param>
    /// <param name="hard">The highest difficulty open.</param>
    /// <param name="essences">Of all elements.</param>
    /// <param name="video">The gold that a video gives.</param>
    public sealed record Evening(int day, int level, double area, double sprite, int floor, int gold, int eggs, int species, int sizes, int largest, int hard, int essences, int video, List<RunResult> runs, List<FloorResult> floors, List<FirstFloor> firsts);

    public static MonthBalance play(ArenaGame game, PlayerPlan plan)
    {
        game.beginAnew(plan.seed);
        DaysCommand.playTutorial();
        var record = new MonthBalance([]);
        for (int day = 1; day <= plan.days; day++)
        {
            PlayerSession player = PlayerSession.playDay(game, plan.habits);
            record.evenings.Add(new Evening(day, UserSystemUtils.getAdventureLevelData().level, area(), sprite(), GPlayer.data.adventure.towerLayer - 1, UserSystemUtils.getGold(),
                eggs(), GPlayer.data.sprite.spriteData.Select(sprite => sprite.spriteCfgId).Distinct().Count(), sizes(), player.largest, hard(), essences(), GAdventureLevelConfig.getG(UserSystemUtils.getAdventureLevelData().level)!.moreGold, player.runs, player.attempts, player.firsts));
        }
        return record;
    }

    public IEnumerable<RunResult> runs(int from = 1, int to = int.MaxValue) => evenings.Where(evening => evening.day >= from && evening.day <= to).SelectMany(evening => evening.runs);

    /// <summary>Shares of all players' runs, and where the player in the middle stood.</summary>
    public static void write(MonthBalance[] players, int[] days, TextWriter output)
    {
        output.WriteLine("| Day | Won since: small | Medium | Large | Hardest | Adventure level | Lands | Best sprites | Tower floor | Gold | Species |");
        output.WriteLine("|---|---|---|---|---|---|---|---|---|---|---|");
        int last = 0;
        foreach (int day in days)
        {
            RunResult[] runs = [.. players.SelectMany(player => player.runs(last + 1, day))];
            last = day;
            string small = won(run => run is { size: 1, hard: 0 }), medium = won(run => run is { size: 2, hard: 0 }), large = won(run => run is { size: 3, hard: 0 }), hardest = won(run => run is { hard: > 0, isHardest: true });
            output.WriteLine($"| {day} | {small} | {medium} | {large} | {hardest} | {middle(evening => evening.level):0} | {middle(evening => evening.area):0} | {middle(evening => evening.sprite):0} | {middle(evening => evening.floor):0} | {middle(evening => evening.gold):N0} | {middle(evening => evening.species):0} |");

            string won(Func<RunResult, bool> counts) => runs.Any(counts) ? $"{AimsBalance.winRate(runs.Where(counts)):0} %" : "–";
            double middle(Func<Evening, double> measure) => players.Select(player => measure(player.evenings[day - 1])).Order().ElementAt(players.Length / 2);
        }
    }

    private static double area() => Enumerable.Range(1, GElementType.size - 1).Average(area => AdventureSystemUtils.getAdventureAreaData(area)!.level.v);

    private static double sprite() => Player.getSquad().OrderByDescending(Player.powerOf).Take(AdventureSystemUtilsTowerMode.TEAM_SIZE).Average(sprite => (int)sprite.level);

    private static int sizes() => GAdventurePlaceSizeConfig.getGDic().Count(size => size != null && GPlayer.data.adventure.advNum >= size.finishCount);

    private static int hard() => Enumerable.Range(1, GElementType.size - 1).Max(area => AdventureSystemUtils.getHardLevel(AdventureSystemUtils.getAdventureAreaData(area)!.level));

    private static int essences() => GResConfig.getGDic().Where(resource => resource?.type == EnumResType.essence).Sum(resource => ResUtils.getCount(resource!.key));

    private static int eggs() => BagSystemUtils.getSortResIdList().Where(id => GResConfig.getG(id)?.type == EnumResType.eleSpriteEgg).Sum(ResUtils.getCount);
}
