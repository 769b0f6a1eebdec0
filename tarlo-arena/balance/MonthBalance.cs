namespace Tarlo.Arena;

/// <summary>Three months of a player who comes every four hours and spends his energy.</summary>
internal sealed class MonthBalance
{
    /// <summary>How he stood at a day's end.</summary>
    public sealed record Evening(int day, int level, string areas, string sprites, int floor, int gold, int eggs, int species, IReadOnlyList<RunResult> runs);

    public List<Evening> evenings { get; } = [];

    public static MonthBalance play(ArenaGame game, int seed, int days, bool isCareless = false)
    {
        game.beginAnew(seed);
        var record = new MonthBalance();
        for (int day = 1; day <= days; day++)
        {
            PlayerSession player = PlayerSession.playDay(game, isCareless);
            record.evenings.Add(new Evening(day, UserSystemUtils.getAdventureLevelData().level, areas(), sprites(), GPlayer.data.adventure.towerLayer - 1, UserSystemUtils.getGold(),
                eggs(), GPlayer.data.sprite.spriteData.Select(sprite => sprite.spriteCfgId).Distinct().Count(), player.runs));
        }
        return record;
    }

    public IEnumerable<RunResult> runs(int from = 1, int to = int.MaxValue) => evenings.Where(evening => evening.day >= from && evening.day <= to).SelectMany(evening => evening.runs);

    public static void write(MonthBalance month, IEnumerable<int> days, TextWriter output)
    {
        output.WriteLine("| Day | Won since: small | Medium | Large | Hardest | Adventure level | Area levels | Best sprites | Tower floor | Gold | Species |");
        output.WriteLine("|---|---|---|---|---|---|---|---|---|---|---|");
        int last = 0;
        foreach (int day in days)
        {
            Evening evening = month.evenings[day - 1];
            RunResult[] runs = [.. month.runs(last + 1, day)];
            last = day;
            string won = string.Join(" | ", Enumerable.Range(1, 3).Select(size => AimsBalance.won(runs, run => run.size == size && run.hard == 0)));
            output.WriteLine($"| {day} | {won} | {AimsBalance.won(runs, run => run is { hard: > 0, isHardest: true })} | {evening.level} | {evening.areas} | {evening.sprites} | {evening.floor} | {evening.gold:N0} | {evening.species} |");
        }
    }

    private static string areas() => string.Join(", ", Enumerable.Range(1, GElementType.size - 1).Select(area => AdventureSystemUtils.getAdventureAreaData(area)!.level));

    private static string sprites() => string.Join(", ", Player.getSquad().OrderByDescending(Player.powerOf).Take(AdventureSystemUtilsTowerMode.TEAM_SIZE)
        .Select(sprite => $"{GRareTypeConfig.getG(sprite.rare)!.name} {sprite.level}"));

    private static int eggs() => BagSystemUtils.getSortResIdList().Where(id => GResConfig.getG(id)?.type == EnumResType.eleSpriteEgg).Sum(ResUtils.getCount);
}
