namespace Tarlo.Tests;

public class DuelGiftTests(RunningGame running) : RulesTest(running)
{
    private static SDPvpData duels => save.pvp;

    private static void fight(int result)
    {
        // Closing a result board is no second duel.
        for (int i = 0; i < 2 && result >= 0; i++)
            PvpSystemUtils.decide(result == 1);
        EventExitPvpBattleData.create(true, "").dispatch();
    }

    [Fact]
    public void OnlyDecidedDuelsCount()
    {
        fight(-1);
        fight(1);
        fight(0);
        Assert.Equal((2, 2, 1, 1), (duels.pvpNum, duels.totalPvpNum, duels.victoryNum, duels.failNum));
        Assert.Equal(-1, DYPvpData.shareData.result);
        Assert.Equal("0-1-1", PvpDataUtils.encodeSpriteCountInfo());
    }

    [Fact]
    public void AGiftIsGivenOnceWhenItsNumberIsReached()
    {
        GIslandGiftConfig gift = GIslandGiftConfig.getG(PvpSystemUtils.getGiftIds()[0])!;
        int gold = UserSystemUtils.getGold();
        duels.pvpNum = gift.count - 1;
        EventPvpRewardData.create(gift.key).dispatch();
        Assert.False(PvpSystemUtils.isGiftCanReceive());
        Assert.Equal(gold, UserSystemUtils.getGold());
        duels.pvpNum++;
        Assert.True(PvpSystemUtils.isGiftCanReceive());
        EventPvpRewardData.create(gift.key).dispatch();
        EventPvpRewardData.create(gift.key).dispatch();
        Assert.Equal(gold + gift.giftInfoArr[0][1], UserSystemUtils.getGold());
        Assert.False(PvpSystemUtils.isGiftCanReceive());
    }

    [Fact]
    public void PeriodsFollowEachOtherFromTheDayOnWhichDuelsOpen()
    {
        Assert.Equal(0, duels.startTime);
        save.user.adventureLevelData.level = GLockTypeConfig.getG(GLockType.Island)!.param;
        EventAdventureLevelChangeData.create().dispatch();
        Assert.Equal(CommonUtils.getDayStartTime(UserSystemUtils.getCurServerTimeMillis()), duels.startTime);
        long length = PvpSystemUtils.getPvpRewardEndTime() - duels.startTime;
        duels.startTime -= length;
        (duels.pvpNum, duels.val) = (5, 1);
        long next = duels.startTime + length;
        EventNewdayData.create().dispatch();
        Assert.Equal((next, 0, 0), (duels.startTime, duels.pvpNum, duels.val));
    }

    /// <summary>A window that is closed over a result takes nothing back.</summary>
    [Fact]
    public void ADuelCountsWhenItIsDecided()
    {
        PvpSystemUtils.decide(true);
        Assert.Equal((1, 1), (duels.pvpNum, duels.victoryNum));
    }

    [Fact]
    public void ATeamArrivesAsItWasSent()
    {
        SpriteData sprite = addSprite(101, GRareType.S, 3);
        StoneData stone = addStone(GStoneConfig.getGDic().First().id, 1, 3);
        inlay(sprite, 1, stone);
        for (int i = 0; i < PvpSystemUtils.TEAM_SIZE; i++)
            EventAddAdventureSpriteData.create((i == 0 ? sprite : addSprite(102)).serialID, EnumBattleModeType.pvp, (0, 0)).dispatch();
        EventPvpSpriteRowData.create(sprite.serialID, 2).dispatch();
        PvpSpriteData team = PvpDataUtils.encodeTeam(1234);
        DYPvpData match = DYPvpData.shareData;
        match.initReGameData();
        Assert.Null(PvpDataUtils.enterTeam(team.info, false, false));
        long id = match.enemyEnterBattleOrder[0];
        Assert.Equal((101, SpriteSystemUtils.getMaxSpriteLevel(), 2), (match.enemySpriteDict.get(id)!.spriteCfgId, (int)match.enemySpriteDict.get(id)!.level, match.rowMap.get(id)));
        PvpStoneData arrived = match.stoneDataDict.get(id)![0];
        Assert.Equal((stone.stoneCfgId, BagSystemUtils.getStoneMaxLevel()), (arrived.stoneId, arrived.level));
        Assert.Equal(BagSystemUtils.getStoneMainAttr(1, 3, BagSystemUtils.getStoneMaxLevel())!.srcValue, arrived.mainAttribute!.srcValue);
        Assert.NotNull(PvpDataUtils.enterTeam(["x"], false, false));
    }
}
