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

    private static AreaBattleData run => GPlayer.data.adventure.curAreaBattleData;

    public override void onShow()
    {
        base.onShow();
        int mode = showData.mode != 0 ? showData.mode : BattleSystemUtils.battleMode;
        _battle = new BattleDriver(mode != 0 ? mode : EnumBattleModeType.guide);
        _battle.bindHandle();
        _player = new BattleMessagePlayer(this, _battle);
        field.addPlaySKillFunc(playSkillFunc);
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
        model.commonGroup.logic.bind(onBack, showBag, enterRoom);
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
        if (_isLeaving)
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

    private void enterRoom()
    {
        units.onExitAdventure();
        if (AdventureSystemUtils.getCurRoomData() is not { } room)
        {
            leave(false);
            return;
        }
        model.commonGroup.logic.refresh(room);
        model.backGroundGroup.logic.refreshInfo(room);
        model.battleGroup.logic.hideBattleUIInfo();
        if (room.state == EnumAdventureRoomState.pass)
        {
            // The game was closed after the last victory; only the end of the run is left.
            showTeam();
            afterVictory(room);
        }
        else if (room.type >= EnumAdventureRoomType.battle)
        {
            units.initPlayerUnit();
            startBattle(room);
        }
        else
        {
            showTeam();
            if (room.type == EnumAdventureRoomType.lucky)
                offerBlessing();
            else
                passRoom();
        }
    }

    private void passRoom()
    {
        EventRefreshRoomData.create(EnumAdventureRoomState.pass, _battle.mode).dispatch();
        model.commonGroup.logic.showGo();
    }

    /// <summary>The team between battles.</summary>
    private void showTeam()
    {
        units.initPlayerUnit();
        units.refreshUnitsPos(null);
    }

    private void offerBlessing()
    {
        SList<BlessingCard> cards = AdventureSystemUtilsNormalMode.getBlessingCards();
        model.backGroundGroup.logic.showBlessingStatue(Math.Max(1, cards[0].blessing.elementType));
        // The cards lie where the team stands.
        model.unitsGroup.visible = false;
        UISelectedBlessingLogic.show(new UISelectedBlessingData { roomID = AdventureSystemUtils.getCurRoomData()!.ID }, null);
    }

    [BindSysEvent]
    private void onAddBlessing(EventAddAdventureBlessingData evt)
    {
        model.backGroundGroup.logic.hideBlessingStatue();
        model.unitsGroup.visible = true;
        if (evt.blessingData != null)
            units.addBlessingData(evt.blessingData);
        model.commonGroup.logic.refresh(AdventureSystemUtils.getLastPassRoomData()!);
        model.commonGroup.logic.showGo();
    }

    // ---- battles ----

    private void startBattle(AdventureRoomData room)
    {
        if (!_battle.battleUnitsInit(_player))
        {
            if (isTower)
                EventExitTowerBattleData.create().dispatch();
            else
                leave(false);
            return;
        }
        units.resetUnitsInfo();
        if (isTower)
            model.effectsGroup.logic.loadEffectResTowerMode(() => enterField(room.battleType));
        else
            model.effectsGroup.logic.loadEffectRes_NormalMode(() => enterField(room.battleType));
    }

    private void enterField(int battleType)
    {
        if (_battle.mode == EnumBattleModeType.normal)
            BattleTeachPointHandle.triggerTeachPoint(battleType switch
            {
                EnumBattleType.sneakBattle => BattleTeachPointHandle.ambush,
                EnumBattleType.surpriseBattle => BattleTeachPointHandle.ambushed,
                _ => 0,
            });
        MainC.audio.playSound("sound/battle_movein.mp3");
        enterSides(battleType, () => model.battleGroup.logic.startAnim(battleType, () => _battle.battleStart(BattleBeforeInfo.generateBeforeInfoByBattleType())));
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
        units.onEndBattle(isWon ? EnumBattleResultState.win : EnumBattleResultState.lose);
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
            BoardAdventureExitLogic.show(new BoardAdventureExitData { overFunc = enterRoom }, null);
            return;
        }
        if (!isWon)
        {
            AdventureSystemUtils.sendAdventureBIData("失败");
            // Settled as soon as the board lists what was found: a closed window doesn't undo the defeat.
            BoardAdventureExitLogic.show(new BoardAdventureExitData { overFunc = returnToTown }, isShown =>
            {
                EventExitAdventureData.create(false).dispatch();
                if (!isShown)
                    returnToTown();
            });
            return;
        }
        AdventureRoomData room = AdventureSystemUtils.getLastPassRoomData()!;
        BoardBattleVictoryLogic.show(new BoardBattleVictoryData { rewards = room.rewardDataList ?? new SList<RewardData>(), overFunc = () => afterVictory(room) }, null);
    }

    private void afterVictory(AdventureRoomData room)
    {
        if (AdventureSystemUtils.isLastRoom(_battle.mode, room.ID))
            BoardAdventureFinishLogic.show(new BoardAdventureFinishData { overFunc = () => leave(true) }, null);
        else if (BattleSystemUtils.isGuideMode())
            model.commonGroup.logic.showGo();
        else
            enterRoom();
    }

    // ---- leaving ----

    public override bool onBack()
    {
        onBack(null!);
        return false;
    }

    private void onBack(EventContext context)
    {
        if (isDuel)
            askToLeaveDuel();
        else if (isTower)
            askToLeaveTower();
        else if (BattleSystemUtils.isGuideMode())
            TopTextInfoLogic.show("教学进行中暂不可用");
        else
            askToLeave();
    }

    private void askToLeave() => BoardMessageBoxLogic.show("现在离开，冒险就结束了。背包里的东西归你。", "离开冒险", "离开", "继续", () => leave(false), () => { });

    private static void showBag(EventContext context) => BoardBattleBagLogic.show(null);

    private void leave(bool isWon)
    {
        AdventureSystemUtils.sendAdventureBIData(isWon ? "胜利" : "撤退");
        EventExitAdventureData.create(isWon).dispatch();
        returnToTown();
    }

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

    internal void showRound(int round) => model.battleGroup.logic.showRound(round);
}
