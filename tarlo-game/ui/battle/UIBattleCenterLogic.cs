using Battle;
using Tarlo.Toolkit;

namespace TarloGame;

public partial class UIBattleCenterData
{
    /// <summary>One of <see cref="EnumBattleModeType"/>; 0 goes on with what the save says, or begins the tutorial.</summary>
    public int mode;
}

/// <summary>An adventure from its first room to its exit: battles, blessings and what they bring.</summary>
public partial class UIBattleCenterLogic
{
    private BattleDriver _battle = null!;
    private BattleMessagePlayer _player = null!;

    /// <summary>The curtain is closing: what the battle would still do is void.</summary>
    private bool _isLeaving;

    /// <summary>The run is settled; the screen goes once its last board has been read.</summary>
    private bool _isRunOver;

    private static AreaBattleData run => GPlayer.data.adventure.curAreaBattleData;

    public override void onShow()
    {
        base.onShow();
        int mode = showData.mode != 0 ? showData.mode : BattleSystemUtils.battleMode;
        _battle = new BattleDriver(mode != 0 ? mode : EnumBattleModeType.guide);
        _battle.bindHandle();
        _player = new BattleMessagePlayer(this, _battle);
        model.battleGroup.logic.setBattleMode();
        refreshShow();
        if (isDuel)
        {
            startDuel();
            return;
        }
        if (isTower)
        {
            startTower();
            return;
        }
        bool isTutorial = _battle.mode == EnumBattleModeType.guide;
        if (isTutorial && (run?.adventureRoomList == null || run.adventureRoomList.isEmpty()))
            beginTutorial();
        // A run that was broken off goes on with the life and the places that it had.
        if (AdventureSystemUtils.getLastPassRoomData() == null)
            _battle.modeAdapter!.generatePlayerAdventureSpriteData();
        model.commonGroup.logic.showNormalCommonInfo();
        playMusic();
        enterRoom();
    }

    private void beginTutorial()
    {
        AdventureSystemUtils.buildGuideRoomData();
        ((GuideModeAdapter)_battle.modeAdapter!).addAdventureSrpiteData();
        _battle.modeAdapter.generatePlayerAdventureSpriteData();
    }

    /// <summary>Lets each group's transitions follow the speed, now and whenever the player changes it.</summary>
    private void refreshShow()
    {
        model.backGroundGroup.logic.refreshShow();
        model.battleGroup.logic.refreshShow();
        model.commonGroup.logic.refreshShow();
        model.operationGroup.logic.refreshShow();
        model.portrainGroup.logic.refreshShow();
        model.unitsGroup.logic.refreshShow();
    }

    [BindSysEvent]
    private void onSettingChanged(EventSettingSwitchChangeData evt) => refreshShow();

    private static void playMusic()
    {
        if (GAdventurePlaceConfig.getG(run.placeID) is { } place && GAdventureAreaConfig.getG(place.area) is { } area)
            MainC.audio.playMusic(area.musicUrl, true);
    }

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        if (_isRunOver && !_isLeaving && !BoardAdventureExitLogic.isOpen)
            returnToTown();
        if (_isLeaving || _isRunOver)
            return;
        _player.update(delay);
        if (_hasOpponentLeft)
            endUndecidedDuel();
    }

    public override void onDispose()
    {
        base.onDispose();
        _battle.destoryBattle();
        _battle.unbindHandle();
    }

    // ---- rooms ----

    [BindSysEvent]
    private void onEnterRoom(EventEnterRoomData evt)
    {
        if (isTower)
            enterTowerRoom();
        else
            enterRoom();
    }

    private void enterRoom()
    {
        units.clear();
        if (AdventureSystemUtils.getCurRoomData() is not { } room)
        {
            EventExitAdventureData.create(false).dispatch();
            return;
        }
        DYAdventureData.shareData.setEndData(false, false);
        model.commonGroup.logic.refreshBattleModeCommonUI(false, _battle.mode);
        model.backGroundGroup.logic.refreshInfo(run.placeID);
        model.battleGroup.logic.hideBattleUIInfo();
        if (room is { type: >= EnumAdventureRoomType.battle, state: not EnumAdventureRoomState.pass })
        {
            startBattle();
            return;
        }
        showTeam();
        if (room.type == EnumAdventureRoomType.lucky)
            offerBlessing();
        else
            model.commonGroup.logic.showIdleUI();
    }

    /// <summary>The team between battles.</summary>
    private void showTeam()
    {
        foreach (AdventureSpriteData record in _battle.modeAdapter!.getSpriteDatas())
            if (record.hp > 0)
                units.addUnit(BattleUnitHandle.generatePlayerUnit(record, EnumUnitFaction.player));
    }

    private void offerBlessing()
    {
        // The cards lie where the team stands.
        model.unitsGroup.visible = false;
        model.backGroundGroup.logic.showBlessingStatue(model.blessingGroup.logic.refreshUIInfo);
    }

    [BindSysEvent]
    private void onAddBlessing(EventAddAdventureBlessingData evt)
    {
        model.blessingGroup.logic.hideBlessingUIInfo();
        model.backGroundGroup.logic.hideBlessingStatue();
        model.unitsGroup.visible = true;
        showIdle();
        foreach (ItemUnitLogic card in units.units)
            model.effectsGroup.logic.playEffect("effects/blessing", card);
    }

    /// <summary>The room is passed: the team waits for the player to go on.</summary>
    private void showIdle()
    {
        units.clear();
        showTeam();
        model.battleGroup.logic.hideBattleUIInfo();
        model.commonGroup.logic.refreshBattleModeCommonUI(true, _battle.mode);
        model.commonGroup.logic.showIdleUI();
    }

    // ---- battles ----

    private void startBattle()
    {
        if (_battle.battleUnitsInit(_player))
            enterField();
        else if (isTower)
            EventExitTowerBattleData.create().dispatch();
        else
            EventExitAdventureData.create(false).dispatch();
    }

    private void enterField()
    {
        foreach (BattleUnit unit in _battle.units)
            units.addUnit(unit).model.jump.play();
        MainC.audio.playSound("sound/battle_movein.mp3");
        model.battleGroup.logic.startAnim(() => _battle.battleStart(BattleBeforeInfo.generateBeforeInfoByBattleType()));
    }

    /// <summary>A won room's rewards go into the bag with the victory itself: a closed window doesn't cost them.</summary>
    internal void bookRewards()
    {
        if (isDuel || isTower)
            return;
        BattleSystemUtils.getBattleSystemDataHandle()!.rebuildRoomReward();
        EventAdventureRoomRewardData.create(AdventureSystemUtils.getLastPassRoomData()!.rewardDataList).dispatch();
    }

    internal void onBattleEnd(bool isWon)
    {
        // Whoever was asked whether to leave the battle has nothing left to answer.
        BoardMessageBoxLogic.dispose(-1);
        MainC.audio.playSound(isWon ? "sound/battle_win.mp3" : "sound/battle_lose.mp3");
        if (isDuel)
        {
            endDuel(isWon);
            return;
        }
        _battle.destoryBattle();
        if (isTower)
        {
            onTowerBattleEnd(isWon);
            return;
        }
        if (!isWon && BattleSystemUtils.isGuideMode())
        {
            // Nobody fails the lessons: their run begins anew, with the steps that haven't been shown yet.
            beginTutorial();
            BoardAdventureExitLogic.show(new BoardAdventureExitData { over = enterRoom }, null);
            return;
        }
        if (isWon)
        {
            BoardBattleVictoryLogic.show(new BoardBattleVictoryData { over = showIdle }, null);
            return;
        }
        AdventureSystemUtils.sendAdventureBIData("失败");
        BoardAdventureExitLogic.endRun();
    }

    // ---- leaving ----

    public override bool onBack()
    {
        model.commonGroup.logic.exitConfirm();
        return false;
    }

    /// <summary>The player goes: the fight stands still.</summary>
    [BindSysEvent]
    private void onRetreat(EventClickExitAdventureBtnData evt) => _isRunOver |= !isDuel && !isTower;

    [BindSysEvent]
    private void onExitAdventure(EventExitAdventureData evt) => _isRunOver = true;

    private void returnToTown() => leaveFor(UISceneLogic.open);

    private void leaveFor(Action<Action<bool>> open)
    {
        _isLeaving = true;
        GFGUIUtils.enterScreen(over =>
        {
            dispose();
            open(over);
        });
    }

    internal void showRound(int round)
    {
        model.battleGroup.logic.refreshUIInfo();
        model.battleGroup.logic.refreshTime("", 0);
        if (round > 1)
            model.battleGroup.logic.playNextRound(round, null);
    }
}
