namespace Tarlo.Arena;

/// <summary>A month of a player who comes every four hours and spends his energy.</summary>
internal static class MonthBalance
{
    private const int _days = 30, _sessions = 6, _shownSprites = 3;

    public static void write(ArenaGame game, TextWriter output)
    {
        output.WriteLine("| Day | Runs won | Adventure level | Area levels | Best sprites | Tower floor | Gold |");
        output.WriteLine("|---|---|---|---|---|---|---|");
        (int runs, int wins) = (0, 0);
        for (int day = 1; day <= _days; day++)
        {
            for (int session = 0; session < _sessions; session++)
            {
                Player.signIn();
                Player.takeMail();
                Player.takeAchievements();
                climb();
                for (; Player.startRun(); runs++)
                    wins += fightRun() ? 1 : 0;
                improve();
                game.pass(TimeSpan.FromHours(24.0 / _sessions));
            }
            if (day is 1 or 7 or _days)
                output.WriteLine($"| {day} | {wins} of {runs} | {UserSystemUtils.getAdventureLevelData().level} | {areas()} | {string.Join(", ", strongest().Take(_shownSprites).Select(describe))} | {GPlayer.data.adventure.towerLayer - 1} | {UserSystemUtils.getGold():N0} |");
        }
    }

    private static bool fightRun()
    {
        bool isWon = BattleBalance.fight(null);
        EventExitAdventureData.create(isWon).dispatch();
        return isWon;
    }

    private static void improve()
    {
        Player.openEggs();
        Player.releaseCommons();
        while (team().OrderBy(sprite => (int)sprite.level).Any(sprite => Player.levelUp(sprite.serialID))) { }
        Player.dispatchSprites();
        Player.buyWares();
    }

    /// <summary>Tries the next floor once the team has its level.</summary>
    private static void climb()
    {
        while (UserSystemUtils.getFucLockState(GLockType.Tower) && GTowerConfig.getG(GPlayer.data.adventure.towerLayer) is { } floor && UserSystemUtils.isEnergyEnough(GConstant.towerPowerCost))
        {
            SpriteData[] climbers = team();
            if (climbers.Length < floor.roomNum * 3 || climbers[^1].level < floor.spriteLevel)
                return;
            EventUseResData.create(new ResData(EnumResId.energy, GConstant.towerPowerCost, EnumResType.power)).dispatch();
            if (!TowerFloor.play(climbers))
                return;
        }
    }

    /// <summary>The sprites that the next floor takes: they grow together.</summary>
    private static SpriteData[] team() =>
        [.. strongest().DistinctBy(sprite => sprite.spriteCfgId).Take((GTowerConfig.getG(GPlayer.data.adventure.towerLayer)?.roomNum ?? 1) * 3)];

    private static IEnumerable<SpriteData> strongest() => SpriteSystemUtils.getSpriteSerialIdListByEle(0).Select(id => SpriteSystemUtils.getSpriteDataBySerialId(id)!)
        .OrderByDescending(sprite => (int)sprite.level).ThenByDescending(sprite => (int)sprite.rare);

    private static string areas() => string.Join(", ", Enumerable.Range(1, GElementType.size - 1).Select(area => AdventureSystemUtils.getAdventureAreaData(area)?.level.v ?? 0));

    private static string describe(SpriteData sprite) => $"{GRareTypeConfig.getG(sprite.rare)!.name} {sprite.level}";
}
