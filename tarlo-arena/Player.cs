using Battle;

namespace Tarlo.Arena;

/// <summary>Plays as a sensible player would, through the same events as the screens.</summary>
internal static partial class Player
{
    private const float _healBelow = 0.6f;

    public static void signIn()
    {
        if (UserSystemUtils.getFucLockState(GLockType.Sign) && !SignUtils.isTodaySign())
            EventSignData.create(false, false, 0).dispatch();
        foreach (int days in new[] { 3, 5, 7 })
            if (SignUtils.canTakeExtraReward(days))
                EventSignData.create(false, true, days).dispatch();
    }

    /// <summary>
    /// Sets out to the area that has grown least, or where most species are still missing, if the energy allows it; false when
    /// it allows none.
    /// </summary>
    /// <param name="today">The day's runs so far.</param>
    public static bool startRun(IReadOnlyCollection<RunResult> today)
    {
        foreach (int place in AdventureSystemUtils.getCurAdventurePlaceIdList()
            .OrderBy(place => AdventureSystemUtils.getAdventureAreaData(GAdventurePlaceConfig.getG(place)!.area)!.level.v)
            .ThenByDescending(place => getMissingSpecies(GAdventurePlaceConfig.getG(place)!.area).Count()))
        {
            int power = GAdventurePlaceSizeConfig.getG(AdventureSystemUtils.getAdventurePlaceDataByID(place)!.placeSize)!.power;
            if (!UserSystemUtils.isEnergyEnough(power))
                continue;
            EventUseResData.create(new ResData(EnumResId.energy, power, EnumResType.power)).dispatch();
            EventAdventureHardData.create(place, chooseDifficulty(place)).dispatch();
            chooseTeam(GAdventurePlaceConfig.getG(place)!, today);
            EventInitAreaBattleData.create(place).dispatch();
            return true;
        }
        return false;
    }

    /// <summary>Passes the room that the team is in. False when the run has ended, at its last room or by a lost battle.</summary>
    /// <param name="fight">Plays a battle and answers whether it was won; without it all count as won.</param>
    public static bool passRoom(Func<bool>? fight = null)
    {
        if (AdventureSystemUtils.getCurRoomData() is not { state: EnumAdventureRoomState.notpass } room)
            return false;
        if (room.type == EnumAdventureRoomType.lucky)
        {
            SList<BlessingCard> cards = AdventureSystemUtilsNormalMode.getBlessingCards();
            BlessingCard healing = cards.First(card => card.blessing.elementType == 0);
            BlessingCard card = lifeLeft() < _healBelow ? healing : cards.FirstOrDefault(card => !card.isLocked && card != healing, healing);
            EventAddAdventureBlessingData.create(card.blessing).dispatch();
            return true;
        }
        if (room.type < EnumAdventureRoomType.battle || fight == null)
            EventRefreshRoomData.create(EnumAdventureRoomState.pass, EnumBattleModeType.normal).dispatch();
        else if (!fight())
            return false;
        if (room.type < EnumAdventureRoomType.battle)
            return true;
        BattleSystemUtils.getBattleSystemDataHandle()!.rebuildRoomReward();
        EventAdventureRoomRewardData.create(room.rewardDataList).dispatch();
        return true;
    }

    /// <summary>Fights the run that is set up, to its end.</summary>
    public static HandRun fight(Hand hand)
    {
        var battle = new BattleDriver(EnumBattleModeType.normal);
        battle.bindHandle();
        battle.modeAdapter!.generatePlayerAdventureSpriteData();
        (int battles, int rounds) = (0, 0);
        while (passRoom(fightRoom)) { }
        SList<AdventureRoomData> rooms = GPlayer.data.adventure.curAreaBattleData.adventureRoomList;
        BattleSetup.end(battle);
        return new HandRun(hand.name, rooms[rooms.size() - 1].state == EnumAdventureRoomState.pass, battles, rounds, lifeLeft());

        bool fightRoom()
        {
            HeadlessBattle screen = play(battle, hand);
            battles++;
            rounds += screen.rounds;
            return screen.result == EnumBattleResultState.win;
        }
    }

    /// <summary>Share of the team's life.</summary>
    public static float lifeLeft()
    {
        AdventureSpriteData[] team = [.. GPlayer.data.adventure.curAreaBattleData.adventureSpriteDict];
        return team.Sum(sprite => Math.Max(sprite.hp, 0)) / Math.Max(1, team.Sum(sprite => sprite.maxHp));
    }

    /// <summary>Fights the room that the team is in.</summary>
    public static HeadlessBattle play(BattleDriver battle, Hand hand)
    {
        var screen = new HeadlessBattle(battle) { chooser = hand.choose };
        screen.play();
        battle.destoryBattle();
        return screen;
    }

    /// <summary>Opens every egg for which there is room; answers what hatched.</summary>
    public static List<string> openEggs()
    {
        var hatched = new List<string>();
        foreach (int id in BagSystemUtils.getSortResIdList())
            while (GResConfig.getG(id)?.type == EnumResType.eleSpriteEgg && ResUtils.isResDataEnough(id, 1) && SpriteSystemUtils.checkSpriteSpaceEnough())
            {
                var open = EventOpenSpriteEggData.create(id);
                SpriteData? sprite = null;
                open.dispatch(() => sprite = open.resultSpriteData);
                if (sprite == null)
                    return hatched;
                hatched.Add(GSpriteInfoConfig.getG(sprite.spriteCfgId)!.name + " " + GRareTypeConfig.getG(sprite.rare)!.name);
            }
        return hatched;
    }

    /// <summary>Collects finished cells, leaves a grid that is done, and fills free cells; answers how many of each.</summary>
    public static (int collected, int placed) dispatchSprites()
    {
        (int collected, int placed) = (0, 0);
        foreach (long cell in DispatchSystemUtils.getFinishDispatchCell())
        {
            EventUpdateDispatchCellData.create(cell, EnumDispatchCellState.getState).dispatch();
            collected++;
        }
        if (findCells(EnumDispatchCellState.portalState).Count > 0)
            EventRefreshDispatchAreaData.create().dispatch();
        foreach (DispatchCellData cell in findCells(EnumDispatchCellState.freeState))
        {
            SList<long> fitting = DispatchSystemUtils.getSpriteIdList(cell.elementType, cell.dispatchLevel);
            if (fitting.isEmpty())
                continue;
            EventAddDispatchSpriteData.create(cell.serialID, fitting[0]).dispatch();
            EventUpdateDispatchCellData.create(cell.serialID, EnumDispatchCellState.collectState).dispatch();
            placed++;
        }
        return (collected, placed);
    }

    private static List<DispatchCellData> findCells(int state) => GPlayer.data.dispatch.dispatchAreaData is not { } area ? [] :
        [.. area.cellDataMap.SelectMany(row => row ?? []).OfType<DispatchCellData>().Where(cell => cell.state == state)];

    /// <summary>Buys what the diamonds allow, the cheapest first; answers the wares' names.</summary>
    public static List<string> buyWares()
    {
        var bought = new List<string>();
        fillShop();
        SList<SaleItemData> wares = GPlayer.data.shop.saleMap.getValueList();
        foreach (SaleItemData ware in wares.OrderBy(ShopSystemUtils.getPrice))
        {
            if (!UserSystemUtils.isDiamondEnough(ShopSystemUtils.getPrice(ware)))
                break;
            bought.Add(SaveReport.describe(ware));
            EventBuySaleShopWareData.create(ware.serialID).dispatch();
        }
        return bought;
    }

    /// <summary>A sold-out shop gets new wares for a video.</summary>
    private static void fillShop()
    {
        if (!UserSystemUtils.getFucLockState(GLockType.Shop) || !GPlayer.data.shop.saleMap.isEmpty() || GameC.ad.haveTimes(GAdvertType.RefreshShop) < 1)
            return;
        // Nobody is here to watch it; it counts all the same.
        GPlayer.data.user.adData.isFreeAd = true;
        GameC.ad.showAd(GAdvertType.RefreshShop, static () => EventRefreshShopSaleMapData.create(EnumRefreshShopSaleType.ad).dispatch(), static _ => { });
        GPlayer.data.user.adData.isFreeAd = false;
    }

    /// <summary>Takes what lies in the mails; answers their titles.</summary>
    public static List<string> takeMail()
    {
        var titles = new List<string>();
        foreach (EmailItem mail in EmailSystemUtils.getAllEmails().Where(EmailSystemUtils.isWaiting))
        {
            EventGetEmailRewardData.create(mail.id).dispatch();
            titles.Add(mail.title ?? "");
        }
        return titles;
    }

    /// <summary>Takes what the pages that are open offer for achievements, and for themselves; answers how many achievements.</summary>
    public static int takeAchievements()
    {
        int taken = 0;
        if (!UserSystemUtils.getFucLockState(GLockType.Achievement))
            return taken;
        foreach (GAchievementTabConfig page in GAchievementTabConfig.getGDic().Where(static page => page.key <= AchievementSystemUtils.getCurPage()))
        {
            foreach (int id in page.achievementId)
                if (AchievementSystemUtils.getAchievementState(id) == EnumAchievementState.reward)
                {
                    EventGetAchievementRewardData.create(id).dispatch();
                    taken++;
                }
            if (AchievementSystemUtils.getAchievementPageState(page.key) == EnumAchievementState.reward)
                EventGetAchievementPageRewardData.create(page.key).dispatch();
        }
        return taken;
    }
}
