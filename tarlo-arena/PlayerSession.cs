namespace Tarlo.Arena;

/// <summary>An attempt at a floor of the tower.</summary>
/// <param name="lead">The climbers' level above the one that the floor names, on average.</param>
internal sealed record FloorResult(int floor, double lead, HandRun[] hands);

/// <summary>
/// A day's visits of a player: he takes what waits, tries the tower, spends his energy on runs and what they bring on
/// his sprites. Counts what happened.
/// </summary>
internal sealed class PlayerSession(ArenaGame game, Habits habits)
{
    private const int _towerCourage = 3;

    private bool _hasLostFloor;

    public List<RunResult> runs { get; } = [];
    public List<string> hatched { get; } = [];
    public List<string> bought { get; } = [];
    public List<string> mails { get; } = [];
    public List<FloorResult> attempts { get; } = [];
    public List<FirstFloor> firsts { get; } = [];
    public int floors => attempts.Count(attempt => attempt.hands[0].isWon);
    public int levels { get; private set; }
    public int released { get; private set; }
    public int collected { get; private set; }
    public int placed { get; private set; }
    public int achievements { get; private set; }
    /// <summary>The largest place that he was offered.</summary>
    public int largest { get; private set; }

    /// <summary>A day and its night.</summary>
    public static PlayerSession playDay(ArenaGame game, Habits habits)
    {
        var player = new PlayerSession(game, habits);
        for (int visit = 0; visit < habits.visits; visit++)
        {
            player.play();
            game.pass(TimeSpan.FromHours(24.0 / habits.visits));
        }
        return player;
    }

    private void play()
    {
        Player.signIn();
        mails.AddRange(Player.takeMail());
        achievements += Player.takeAchievements();
        improve();
        climb();
        do
            largest = Math.Max(largest, AdventureSystemUtils.getCurAdventurePlaceIdList().Max(place => AdventureSystemUtils.getAdventurePlaceDataByID(place)!.placeSize));
        while (fightRun());
        (int gained, int sent) = Player.dispatchSprites();
        (collected, placed) = (collected + gained, placed + sent);
        bought.AddRange(Player.buyWares());
    }

    /// <summary>False when the energy is used up.</summary>
    private bool fightRun()
    {
        int[] shown = FirstFloors.getShown();
        if (!Player.startRun(runs))
            return false;
        runs.Add(finishRun());
        improve();
        if (habits.comparesHands)
            foreach (int floor in FirstFloors.getShown().Except(shown))
                firsts.AddRange(FirstFloors.attempt(game, floor));
        return true;
    }

    private void improve()
    {
        Player.wish();
        hatched.AddRange(Player.openEggs());
        released += Player.releaseDoubles();
        if (!habits.isCareless)
        {
            Player.promote();
            Player.wearStones();
            Player.breakThrough();
        }
        levels += Player.levelUp();
    }

    /// <summary>Fights the run that was begun.</summary>
    private RunResult finishRun()
    {
        AreaBattleData run = GPlayer.data.adventure.curAreaBattleData;
        AdventurePlaceData place = AdventureSystemUtils.getAdventurePlaceDataByID(run.placeID)!;
        int land = AdventureSystemUtils.getAdventureAreaData(GAdventurePlaceConfig.getG(run.placeID)!.area)!.level;
        // In this order: the fight fills the bag.
        var result = new RunResult
        {
            size = place.placeSize,
            hard = place.hard,
            isHardest = place.hard == AdventureSystemUtils.getHardLevel(land),
            challenge = place.challengeId,
            power = GAdventurePlaceSizeConfig.getG(place.placeSize)!.power,
            species = [.. run.adventureSpriteDict.Select(sprite => sprite.spriteCfgId)],
            lead = run.adventureSpriteSerialIdList.Average(id => SpriteSystemUtils.getSpriteDataBySerialId(id)!.level.v) - land,
            hands = fight(Player.fight),
            gold = bring(reward => reward.key == EnumResId.gold),
            essences = bring(reward => reward.type == EnumResType.essence),
            eggs = bring(reward => reward.type == EnumResType.eleSpriteEgg),
        };
        EventExitAdventureData.create(result.isWon).dispatch();
        return result;

        static int bring(Func<GResConfig, bool> isMeant) => AdventureSystemUtils.getAdventureBagList()
            .Where(reward => reward.rewardType == EnumRewardType.res && isMeant(GResConfig.getG(reward.resID)!)).Sum(reward => reward.count);
    }

    private HandRun[] fight(Func<Hand, HandRun> play) => habits.comparesHands ? Replay.play(game, play) : [play(Hand.sensible)];

    /// <summary>Tries the next floor once the squad is about as high as its monsters; after a loss not before tomorrow.</summary>
    private void climb()
    {
        while (!_hasLostFloor && UserSystemUtils.getFucLockState(GLockType.Tower)
               && GTowerConfig.getG(GPlayer.data.adventure.towerLayer) is { } floor && UserSystemUtils.isEnergyEnough(GConstant.towerPowerCost))
        {
            if (TowerFloor.getClimbers(floor) is not { } climbers)
                return;
            double lead = climbers.Average(sprite => sprite.level.v) - floor.spriteLevel;
            if (lead < -_towerCourage)
                return;
            EventUseResData.create(new ResData(EnumResId.energy, GConstant.towerPowerCost, EnumResType.power)).dispatch();
            var attempt = new FloorResult(GPlayer.data.adventure.towerLayer, lead, fight(hand => TowerFloor.play(climbers, hand)));
            _hasLostFloor = !attempt.hands[0].isWon;
            attempts.Add(attempt);
        }
    }
}
