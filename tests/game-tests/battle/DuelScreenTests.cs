using Battle;
using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>Duels with a friend who plays at the same service.</summary>
public sealed class DuelScreenTests : GameTest
{
    private static readonly string[] _orders = ["operationGroup/skill3", "operationGroup/skill2", "operationGroup/skill1", "operationGroup/rest"];

    private readonly Friend _friend;

    public DuelScreenTests() : base(ownService: true)
    {
        int[] kinds = [.. GSpriteInfoConfig.getGDic().Where(row => row.isOpen == 1).Select(row => row.id).Take(6)];
        foreach (int kind in kinds)
            SpriteSystemUtils.addSprite(SpriteSystemUtils.createSpriteData(kind, GRareType.SSS, 1));
        _friend = new Friend();
        UISceneLogic.show(null);
        _game.waitFor(() => Hand.sees("UIScene"));
        BoardPvpLogic.show(null);
        wait();
    }

    private void wait() => _game.host.run(1000);

    private string notice()
    {
        _game.waitFor(() => Hand.sees("TopTextInfo/info"));
        return Hand.read("TopTextInfo/info");
    }

    [Fact]
    public void AFriendWhoseTeamCannotBeIsRefusedWithAWord()
    {
        _friend.makeTeam = static () => new PvpSpriteData { info = { "123456-901-30-7-2::0*0*0:201" } };
        meet();
        _game.waitFor(() => Hand.sees("BoardMessageBox"));
        Assert.Equal("对方的队伍不合规则，对决取消", Hand.read("BoardMessageBox/contentLb"));
        _game.waitFor(() => !Hand.sees("BoardPvpInvite"));
        Assert.False(Hand.sees("UIBattleCenter"));
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void ADuelEndsWithAWordWhenTheFriendDoesWhatCannotBe()
    {
        _friend.choose = static _ => new UnitOperateData { operateType = EnumUnitOperate.spellSkill, skillCfgId = -5 };
        meet();
        _game.waitFor(() => Hand.sees("UIBattleCenter"));
        // Whoever strikes may have won before the friend's first turn.
        _game.play("BoardPvpInvite", "operationGroup/rest");
        Assert.Contains(_game.log.lines, line => line.text.Contains("对手操作无效"));
        Assert.Equal("0胜 0负", Hand.read("BoardPvpInvite/ownResultLb"));
        Assert.Empty(_game.errors);
    }

    /// <summary>The battle isn't there yet to hear of it.</summary>
    [Fact]
    public void AFriendWhoGoesWhileTheDoorClosesIsMissedInTheBattle()
    {
        meet();
        _game.waitFor(() => Hand.sees("BoardPvpCountDown"));
        _game.waitFor(() => DYPvpData.shareData.gameing);
        _friend.leave();
        _game.waitFor(() => DYPvpData.shareData.breakReason != "");
        _game.waitFor(() => Hand.sees("BoardPvpInvite/inviteBtn"));
        Assert.False(Hand.sees("BoardMessageBox"));
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void NobodyIsHeldInARoomByAFriendWhoDoesNotGoOn()
    {
        _friend.isAway = true;
        meet();
        _game.waitFor(() => Hand.read("BoardPvpInvite/readyLb") == "已准备");
        Hand.tap("BoardPvpInvite/leaveRoomBtn");
        Assert.Equal("不可离开房间", notice());
        for (int i = 0; i < 10; i++)
            wait();
        Hand.tap("BoardPvpInvite/leaveRoomBtn");
        _game.waitFor(() => !Hand.sees("BoardPvpInvite"));
    }

    /// <summary>His profile is that of a duel which is over here.</summary>
    [Fact]
    public void WhoIsStillAtTheLastDuelHasYetToChoose()
    {
        _friend.isAway = true;
        _friend.setPhase(EnumPvpPlayerPhase.game, "{}");
        comeIn();
        Assert.Equal("准备中", Hand.read("BoardPvpInvite/readyLb"));
        Assert.False(Hand.sees("BoardPvpInvite/enemyResultLb"));
        chooseTeam();
        Hand.tap("BoardPvpInvite/readyBtn");
        wait();
        Hand.tap("BoardPvpInvite/readyBtn");
        Assert.Equal(EnumPvpPlayerPhase.spriteSelect, PvpSystemUtils.getPhase(PvpSystemUtils.getOwnPlayerData()));
        _friend.setPhase(EnumPvpPlayerPhase.spriteSelect, "5-2-7");
        _game.waitFor(() => Hand.sees("BoardPvpInvite/enemyResultLb"));
        Assert.Equal("2胜 7负", Hand.read("BoardPvpInvite/enemyResultLb"));
        _friend.setPhase(EnumPvpPlayerPhase.game, "{}");
        Hand.tap("BoardPvpInvite/readyBtn");
        wait();
        Hand.tap("BoardPvpInvite/leaveRoomBtn");
        _game.waitFor(() => !Hand.sees("BoardPvpInvite"));
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void AFriendWithOtherTablesIsToldToBeOfAnotherVersion()
    {
        _friend.isAway = true;
        _friend.create(LocalSetting.config.gameVersion + "-000000");
        _game.waitFor(() => _friend.room != null);
        _game.host.window.setClipboard("【" + _friend.room!.id + "】是我的对决码");
        Hand.tap("BoardPvp/joinRoomBtn");
        wait();
        Hand.tap("BoardPvpJoin/joinRoomBtn");
        _game.waitFor(() => Hand.sees("BoardMessageBox"));
        Assert.StartsWith("加入房间失败，游戏版本不一致", Hand.read("BoardMessageBox/contentLb"));
        Assert.Single(_friend.room!.players);
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void WhoIsAloneAtHisServiceIsToldHowFriendsMeet()
    {
        Hand.tap("BoardPvp/joinRoomBtn");
        wait();
        Hand.find<TextInput>("BoardPvpJoin/roomNoLb").type("123456");
        Hand.tap("BoardPvpJoin/joinRoomBtn");
        _game.waitFor(() => Hand.sees("BoardMessageBox"));
        Assert.StartsWith("房间不存在", Hand.read("BoardMessageBox/contentLb"));
        Hand.tap("BoardMessageBox/confirmBtn");
        _game.waitFor(() => Hand.sees("BoardExplain"));
        Assert.True(Hand.sees("BoardPvpJoin"));
        Assert.Empty(_game.errors);
    }

    /// <summary>It lies beside the list of those who have yet to come in.</summary>
    [Fact]
    public void TheLessonsOpenInADuel()
    {
        GPlayer.data.adventure.adventureTeachDataMap.put(GTeachPointType.StateImprison, true);
        meet();
        _game.waitFor(() => Hand.sees("UIBattleCenter/adventureTeachBtn"));
        _game.waitFor(() => Hand.sees("operationGroup/rest"));
        Hand.tap("UIBattleCenter/adventureTeachBtn");
        _game.waitFor(() => Hand.sees("BoardAdventureTeach"));
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void AFriendComesByTheCodeAndADuelIsFoughtToItsEnd()
    {
        meet();
        _game.waitFor(() => Hand.sees("BoardPvpCountDown"));
        _game.waitFor(() => Hand.sees("UIBattleCenter"));
        playUntilDecided();
        // The last blow has yet to be seen. The friend knows of it, so a window that is closed now mustn't take the victory back.
        Assert.True(BattleDriverHandle.getBattleDriver()!.isRunning);
        Assert.Equal((1, 1), (GPlayer.data.pvp.pvpNum, GPlayer.data.pvp.victoryNum));
        Hand.tap("commonGroup/backBtn");
        Assert.False(Hand.sees("BoardMessageBox"));
        _game.play("BoardPvpVictory");

        _friend.setPhase(EnumPvpPlayerPhase.spriteSelect, "6-2-2");
        wait();
        Hand.tap("BoardPvpVictory");
        _game.waitFor(() => Hand.sees("BoardPvpInvite/readyBtn"));
        Assert.Equal("1胜 0负", Hand.read("BoardPvpInvite/ownResultLb"));
        // The last operation stands until the friend must have heard of it.
        for (int i = 0; i < 10; i++)
            wait();
        Assert.Equal(EnumPvpPlayerPhase.game, phaseTold());
        _game.waitFor(() => phaseTold() == EnumPvpPlayerPhase.spriteSelect);
        _friend.leave();
        _game.waitFor(() => Hand.sees("BoardPvpInvite/inviteBtn"));
        Assert.Empty(_game.errors);
    }

    /// <summary>The friend has made his last blow, but the line was cut, and now he is ready for the next duel.</summary>
    [Theory]
    [InlineData("6-3-1", "0胜 1负", "BoardPvpFail")]
    [InlineData("6-2-2", "1胜 0负", "BoardPvpVictory")]
    [InlineData("6-2-1", "0胜 0负", null)]
    public void HisRecordTellsOfALastBlowThatWasNotHeard(string record, string result, string? board)
    {
        meet();
        playUntilHisTurn();
        comeBack(record);
        if (board != null)
        {
            _game.waitFor(() => Hand.sees(board));
            wait();
            Hand.tap(board);
        }
        _game.waitFor(() => Hand.sees("BoardPvpInvite/readyBtn"));
        Assert.Equal(result, Hand.read("BoardPvpInvite/ownResultLb"));
        Assert.Equal($"{record[2]}胜 {record[4]}负", Hand.read("BoardPvpInvite/enemyResultLb"));
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void ADuelCountsAlsoWhenTheWinnerLeavesTheRoomAtOnce()
    {
        meet();
        playUntilHisTurn();
        // That is no farewell.
        _friend.say("你好");
        wait();
        Assert.Equal("", DYPvpData.shareData.breakReason);
        _friend.leave("6-3-1");
        _game.waitFor(() => Hand.sees("BoardPvpFail"));
        wait();
        Hand.tap("BoardPvpFail");
        _game.waitFor(() => Hand.sees("BoardPvpInvite/inviteBtn"));
        Assert.Equal("0胜 1负", Hand.read("BoardPvpInvite/ownResultLb"));
        Assert.Empty(_game.errors);
    }

    /// <summary>What his record tells of the last duel is no word on the next.</summary>
    [Fact]
    public void ADuelGivenUpWhileTheFriendWinsItDecidesNoOther()
    {
        meet();
        playUntilHisTurn();
        Hand.tap("commonGroup/backBtn");
        _game.waitFor(() => Hand.sees("BoardMessageBox/dangerBtn"));
        Hand.tap("BoardMessageBox/dangerBtn");
        _game.waitFor(() => Hand.sees("BoardPvpInvite/readyBtn"));
        comeBack("6-3-1");
        _game.waitFor(() => Hand.read("BoardPvpInvite/readyLb") == "已准备");
        Assert.Equal("3胜 1负", Hand.read("BoardPvpInvite/enemyResultLb"));
        _friend.isAway = false;
        _game.waitFor(() => Hand.reaches("BoardPvpInvite/readyBtn"));
        Hand.tap("BoardPvpInvite/readyBtn");
        playUntilHisTurn();
        comeBack("6-3-1");
        _game.waitFor(() => Hand.sees("BoardPvpInvite/readyBtn"));
        Assert.Equal("0胜 0负", Hand.read("BoardPvpInvite/ownResultLb"));
        Assert.Empty(_game.errors);
    }

    private void comeBack(string record)
    {
        _friend.isAway = true;
        _friend.setPhase(EnumPvpPlayerPhase.ready, record);
    }

    private void playUntilHisTurn()
    {
        _game.waitFor(() => Hand.sees("UIBattleCenter"));
        _friend.isAway = true;
        _game.waitFor(() =>
        {
            if (Hand.reaches("operationGroup/rest"))
                Hand.tap("operationGroup/rest");
            return BattleDriverHandle.getBattleDriver() is { isWaitingForOpponent: true };
        });
    }

    private void playUntilDecided() => _game.waitFor(() =>
    {
        if (DYPvpData.shareData.result < 0 && _orders.FirstOrDefault(Hand.reaches) is { } order)
            Hand.tap(order);
        return DYPvpData.shareData.result >= 0;
    });

    /// <summary>How far the room knows the player to be.</summary>
    private int phaseTold() => Json.readForeign<PvpPlayerCustomProfile>(_friend.room!.players.First(player => player.id == DYPvpData.shareData.ownPlayerId).profile)!.phase;

    /// <summary>Both in one room, with full teams and ready.</summary>
    private void meet()
    {
        comeIn();
        Assert.Equal("2胜 1负", Hand.read("BoardPvpInvite/enemyResultLb"));
        chooseTeam();
        GPlayer.data.user.settingData.battleSpeedUp = 1;
        Hand.tap("BoardPvpInvite/readyBtn");
        // A quick second tap doesn't take it back.
        Hand.tap("BoardPvpInvite/readyBtn");
        _friend.setPhase(EnumPvpPlayerPhase.ready);
    }

    /// <summary>In each frame until it has gone.</summary>
    private void tapImpatiently(string button) => _game.waitFor(() =>
    {
        if (!Hand.reaches(button))
            return true;
        Hand.tap(button);
        return false;
    });

    private void comeIn()
    {
        tapImpatiently("BoardPvp/createRoomBtn");
        _game.waitFor(() => Hand.sees("BoardPvpInvite/inviteBtn"));
        wait();
        Hand.tap("BoardPvpInvite/inviteBtn");
        _friend.join(BoardPvpJoinLogic.getSystemCopyBuffer(_game.host.window.clipboard));
        _game.waitFor(() => Hand.sees("BoardPvpInvite/enemyPlayer"));
        Assert.Empty(_game.errors);
        Assert.Equal("朋友", Hand.read("enemyPlayer/nameLb"));
    }

    private void chooseTeam()
    {
        while (PvpSystemUtils.getAdventureSpriteSerialIdList().size() < PvpSystemUtils.TEAM_SIZE)
        {
            Hand.tap(Hand.find<ListView>("BoardPvpInvite/spriteList2").children.First(slot => ((ItemPvpBattleSpriteConfig)slot).stateController.selectedIndex == 0));
            wait();
            Hand.tap("BoardAdventureSpriteSelect/spriteList/ItemSprite");
            wait();
        }
    }

    [Fact]
    public void WhoHasLeftHisRoomCanOpenTheNextOne()
    {
        string? last = null;
        for (int i = 0; i < 2; i++)
        {
            Hand.tap("BoardPvp/createRoomBtn");
            _game.waitFor(() => Hand.sees("BoardPvpInvite/inviteBtn"));
            wait();
            Assert.NotEqual(last, last = DYPvpData.shareData.roomNo);
            Hand.tap("BoardPvpInvite/leaveRoomBtn");
            _game.waitFor(() => _game.log.lines.Count(line => line.text.Contains("pvp引擎是否可注销：是")) == i + 1);
            // It goes behind the door.
            Assert.True(Hand.sees("BoardPvpInvite"));
            _game.waitFor(() => !Hand.sees("BoardPvpInvite"));
            BoardPvpLogic.show(null);
            wait();
        }
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void WhoDoesNotWaitForHisRoomIsInNone()
    {
        wait();
        Hand.tap("BoardPvp/createRoomBtn");
        // It would still lie there when he comes back from the room.
        Hand.tap("BoardPvp/giftBtn");
        Assert.False(Hand.sees("BoardPvpReward"));
        Hand.tap("BoardPvp/closeBtn");
        _game.waitFor(() => _game.log.lines.Any(line => line.text.Contains("pvp引擎是否可注销：是")));
        Assert.False(Hand.sees("BoardPvpInvite"));
        BoardPvpLogic.show(null);
        wait();
        Hand.tap("BoardPvp/createRoomBtn");
        _game.waitFor(() => Hand.sees("BoardPvpInvite/inviteBtn"));
        Assert.Empty(_game.errors);
    }

    [Fact]
    public void AGuestLeavesWhenTheOwnerHasGone()
    {
        _friend.create();
        _game.waitFor(() => _friend.room != null);
        _game.host.window.setClipboard("【" + _friend.room!.id + "】是我的对决码");
        Hand.tap("BoardPvp/joinRoomBtn");
        wait();
        tapImpatiently("BoardPvpJoin/joinRoomBtn");
        _game.waitFor(() => Hand.sees("BoardPvpInvite/enemyPlayer"));
        Assert.False(Hand.sees("BoardPvpInvite/inviteBtn"));
        // He looks at the stones of a sprite that he could choose.
        BoardAdventureSpriteSelectLogic.show(new BoardAdventureSpriteSelectData { battleMode = EnumBattleModeType.pvp }, null);
        GStoneConfig stone = GStoneConfig.getGDic().First();
        BoardStoneDetailLogic.show(new BoardStoneDetailData { stoneData = BagSystemUtils.createStoneData(stone.id, stone.shape[0], 1, 0) }, null);
        _game.waitFor(() => Hand.sees("BoardStoneDetail"));
        _friend.leave();
        _game.waitFor(() => !Hand.sees("BoardPvpInvite"));
        Assert.False(Hand.sees("BoardStoneDetail") || Hand.sees("BoardAdventureSpriteSelect"));
        Assert.Equal("房主已离开", notice());
        Assert.Empty(_game.errors);
    }
}
