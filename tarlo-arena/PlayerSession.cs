namespace Tarlo.Arena;

/// <summary>A run as it ended.</summary>
/// <param name="hard">The difficulty chosen; 0 for none.</param>
/// <param name="isHardest">No higher one was open.</param>
/// <param name="challenge">What makes the place harder once a difficulty is chosen.</param>
internal sealed record RunResult(int size, int hard, bool isHardest, int challenge, bool isWon, int power, int[] species, int gold, int essences);

/// <summary>
/// A day's visits of a player: he takes what waits, tries the tower, spends his energy on runs and what they bring on
/// his sprites. Counts what happened.
/// </summary>
/// <param name="isCareless">Leaves stones, talents and hearts alone.</param>
internal sealed class PlayerSession(bool isCareless = false)
{
    private const int _towerCourage = 3, _visits = 6;

    private bool _hasLostFloor;

    public List<RunResult> runs { get; } = [];
    public List<string> hatched { get; } = [];
    public List<string> bought { get; } = [];
    public List<string> mails { get; } = [];
    public int floors { get; private set; }
    public int levels { get; private set; }
    public int released { get; private set; }
    public int collected { get; private set; }
    public int placed { get; private set; }
    public int achievements { get; private set; }

    /// <summary>A day and its night, with a visit every four hours.</summary>
    public static PlayerSession playDay(ArenaGame game, bool isCareless = false)
    {
        var player = new PlayerSession(isCareless);
        for (int visit = 0; visit < _visits; visit++)
        {
            player.play();
            game.pass(TimeSpan.FromHours(24.0 / _visits));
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
        while (Player.startRun(runs))
            runs.Add(finishRun());
        improve();
        (int gained, int sent) = Player.dispatchSprites();
        (collected, placed) = (collected + gained, placed + sent);
        bought.AddRange(Player.buyWares());
    }

    private void improve()
    {
        Player.wish();
        hatched.AddRange(Player.openEggs());
        released += Player.releaseDoubles();
        if (!isCareless)
        {
            Player.promote();
            Player.wearStones();
            Player.breakThrough();
        }
        levels += Player.levelUp();
    }

    /// <summary>Fights the run that was begun.</summary>
    private static RunResult finishRun()
    {
        AreaBattleData run = GPlayer.data.adventure.curAreaBattleData;
        AdventurePlaceData place = AdventureSystemUtils.getAdventurePlaceDataByID(run.placeID)!;
        int highest = AdventureSystemUtils.getHardLevel(AdventureSystemUtils.getAdventureAreaData(GAdventurePlaceConfig.getG(run.placeID)!.area)!.level);
        (int size, int hard, int challenge) = (place.placeSize, place.hard, place.challengeId);
        int[] species = [.. run.adventureSpriteDict.Select(sprite => sprite.spriteCfgId)];
        bool isWon = Player.fight();
        RewardData[] bag = [.. AdventureSystemUtils.getAdventureBagList().Where(reward => reward.rewardType == EnumRewardType.res)];
        EventExitAdventureData.create(isWon).dispatch();
        return new RunResult(size, hard, hard == highest, challenge, isWon, GAdventurePlaceSizeConfig.getG(size)!.power, species,
            bag.Where(reward => reward.resID == EnumResId.gold).Sum(reward => reward.count),
            bag.Where(reward => GResConfig.getG(reward.resID)!.type == EnumResType.essence).Sum(reward => reward.count));
    }

    /// <summary>Tries the next floor once the squad is about as high as its monsters; after a loss not before tomorrow.</summary>
    private void climb()
    {
        while (!_hasLostFloor && UserSystemUtils.getFucLockState(GLockType.Tower) && GTowerConfig.getG(GPlayer.data.adventure.towerLayer) is { } floor && UserSystemUtils.isEnergyEnough(GConstant.towerPowerCost))
        {
            SpriteData[] climbers = [.. Player.getSquad().OrderByDescending(Player.powerOf).Take(floor.roomNum * AdventureSystemUtilsTowerMode.TEAM_SIZE)];
            if (climbers.Length < floor.roomNum * AdventureSystemUtilsTowerMode.TEAM_SIZE || climbers.Min(sprite => (int)sprite.level) < floor.spriteLevel - _towerCourage)
                return;
            EventUseResData.create(new ResData(EnumResId.energy, GConstant.towerPowerCost, EnumResType.power)).dispatch();
            _hasLostFloor = !TowerFloor.play(climbers);
            floors += _hasLostFloor ? 0 : 1;
        }
    }
}
