namespace Tarlo.Arena;

/// <summary>How a player stood at a day's end, and what the day was like.</summary>
internal sealed record Evening
{
    public required int day { get; init; }
    /// <summary>Of his adventures.</summary>
    public required int level { get; init; }
    /// <summary>The level that his lands have on average.</summary>
    public required double area { get; init; }
    /// <summary>The average level of his best team.</summary>
    public required double sprite { get; init; }
    /// <summary>The highest floor that he has passed.</summary>
    public required int floor { get; init; }
    public required int gold { get; init; }
    /// <summary>Of all elements.</summary>
    public required int essences { get; init; }
    public required int eggs { get; init; }
    public required int species { get; init; }
    /// <summary>Of places that he can be offered.</summary>
    public required int sizes { get; init; }
    /// <summary>The largest place that he was offered.</summary>
    public required int largest { get; init; }
    /// <summary>The highest difficulty open.</summary>
    public required int hard { get; init; }
    /// <summary>The gold that a video gives.</summary>
    public required int video { get; init; }
    public required List<RunResult> runs { get; init; }
    public required List<FloorResult> floors { get; init; }
    public required List<FirstFloor> firsts { get; init; }

    /// <summary>Looks at the save after a day.</summary>
    public static Evening after(int day, PlayerSession player)
    {
        int level = UserSystemUtils.getAdventureLevelData().level;
        AdventureAreaData[] lands = [.. Enumerable.Range(1, GElementType.size - 1).Select(area => AdventureSystemUtils.getAdventureAreaData(area)!)];
        return new Evening
        {
            day = day,
            level = level,
            area = lands.Average(land => land.level.v),
            sprite = Player.getSquad().OrderByDescending(Player.powerOf).Take(AdventureSystemUtilsTowerMode.TEAM_SIZE).Average(sprite => (int)sprite.level),
            floor = GPlayer.data.adventure.towerLayer - 1,
            gold = UserSystemUtils.getGold(),
            essences = countOf(EnumResType.essence),
            eggs = countOf(EnumResType.eleSpriteEgg),
            species = GPlayer.data.sprite.spriteData.Select(sprite => sprite.spriteCfgId).Distinct().Count(),
            sizes = GAdventurePlaceSizeConfig.getGDic().Count(size => size != null && GPlayer.data.adventure.advNum >= size.finishCount),
            largest = player.largest,
            hard = lands.Max(land => AdventureSystemUtils.getHardLevel(land.level)),
            video = GAdventureLevelConfig.getG(level)!.moreGold,
            runs = player.runs,
            floors = player.attempts,
            firsts = player.firsts,
        };
    }

    private static int countOf(int resType) => GResConfig.getGDic().Where(resource => resource?.type == resType).Sum(resource => ResUtils.getCount(resource!.key));
}
