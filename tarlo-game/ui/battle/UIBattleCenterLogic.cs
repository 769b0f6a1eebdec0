using Battle;
using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloGame;

public partial class UIBattleCenterData
{
    /// <summary>One of <see cref="EnumBattleModeType"/>; 0 goes on with what the save says, or begins the tutorial.</summary>
    public int mode;
}

/// <summary>
/// The battle screen: it owns the battle, lets its states run, and hands on what they and the battle want from its groups. What
/// happens when stands in the flows of the modes.
/// </summary>
public partial class UIBattleCenterLogic
{
    private const int _nextRoomDelay = 500;

    private UIBattleCenterStateHelper? _stateHelper;

    /// <summary>The battle is being left: what it would still do is void.</summary>
    private bool _isStopped;

    /// <summary>What waits for the door.</summary>
    private Action? _whenSeen;

    /// <summary>What is opened after the battle.</summary>
    private Action<Action<bool>>? _next;

    /// <summary>Null when the screen was opened without a run.</summary>
    public BattleDriver? battleDriver { get; private set; }

    /// <summary>How much faster than drawn a skill's effect plays.</summary>
    public static float effectSpeedRate => BattleSystemUtils.getBattleSpeed();

    private SpriteGroupLogic field => model.unitsGroup.spriteGroup.logic;

    /// <summary>The cards are seen, and nothing lies over them.</summary>
    public static bool isFieldInFront => Stage.find("UIBattleCenter", "unitsGroup") is { visible: true } cards && GuideSteps.isReachable(cards, false);

    // ---- life ----

    public override void onShow()
    {
        base.onShow();
        int mode = showData.mode != 0 ? showData.mode : BattleSystemUtils.battleMode != 0 ? BattleSystemUtils.battleMode : EnumBattleModeType.guide;
        if (!AdventureSystemUtils.checkValiableCurMode(mode))
        {
            Ctrl.errorLog("[UIBattleLogic.onShow] 战斗UI显示错误！战斗数据未完成初始化");
            return;
        }
        battleDriver = new BattleDriver(mode);
        battleDriver.bindHandle();
        DebugPanelLogic.battleDriver = battleDriver;
        if (mode == EnumBattleModeType.guide && GPlayer.data.adventure.curAreaBattleData?.adventureRoomList is null or { Count: 0 })
            beginTutorial();
        model.battleGroup.logic.setBattleMode();
        refreshShow();
        _stateHelper = new UIBattleCenterStateHelper(this, mode);
        _stateHelper.alterState(EnumBattleCenterState.load);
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

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        if (_whenSeen is { } waiting && !SystemTransformSceneLogic.isShut)
        {
            _whenSeen = null;
            waiting();
        }
        if (!_isStopped)
            _stateHelper?.update(delay);
        // What the run has brought is read first.
        else if (_next != null && !BoardAdventureExitLogic.isOpen)
            delayDispose();
    }

    public override void onDispose()
    {
        base.onDispose();
        _stateHelper?.dispose();
        battleDriver?.destoryBattle();
        battleDriver?.unbindHandle();
        DYAdventureData.shareData.setEndData(false, false);
        MainC.audio.playMusic(GConstant.mainMusic, true);
        UISelectedBlessingLogic.dispose(-1);
        // Whatever was being read or asked when the fight ended: the town opens its own only now.
        GameC.fgui.removeAll([EnumViewType.Board]);
    }

    /// <summary>Runs something later, unless the battle has been left by then.</summary>
    internal void after(int milliseconds, Action action) => TimeDriver.instance.setTimeOut(ifThere(action), Math.Max(1, milliseconds));

    /// <summary>Runs at once, or when the door in front of the battle begins to open.</summary>
    internal void whenSeen(Action action)
    {
        if (SystemTransformSceneLogic.isShut)
            _whenSeen += ifThere(action);
        else
            action();
    }

    internal Action ifThere(Action action) => () =>
    {
        if (!IsDisposed() && !_isStopped)
            action();
    };

    // ---- states ----

    public void alterState(int state) => _stateHelper?.alterState(state);

    public void alterEndState() => alterState(EnumBattleCenterState.end);

    [BindSysEvent]
    private void onEnterRoom(EventEnterRoomData evt) => enterRoom();

    private void enterRoom()
    {
        if (_isStopped)
            return;
        model.inert = false;
        if (AdventureSystemUtils.getCurRoomData() is not { } room)
        {
            Ctrl.errorLog("[UIBattleCenter.onEnterRoom] 进入房间失败！未找到房间数据");
            return;
        }
        int mode = battleDriver!.mode, state = RoomWays.getState(mode, room, DYAdventureData.shareData.dropOut);
        if (DYAdventureData.shareData.dropOut && mode != EnumBattleModeType.tower && battleDriver.modeAdapter!.getSpriteDatas().All(static sprite => sprite.hp <= 0))
        {
            // The window was closed before the defeat was told.
            DYAdventureData.shareData.setEndData(false, false);
            state = EnumBattleCenterState.end;
        }
        if (state < 0)
        {
            Ctrl.errorLog("[UIBattleCenterLogic.enterRoom] 未处理模式进入中途退出");
            return;
        }
        if (mode is EnumBattleModeType.normal or EnumBattleModeType.guide)
            refreshNormalBackground();
        alterState(state);
    }

    /// <summary>The team walks out of the room, and then the door closes. From here on nothing in the room takes a tap.</summary>
    [BindSysEvent]
    private void onRoomFadeOut(EventAdventureRoomFadeOutData evt)
    {
        model.inert = true;
        after(BattleDriverHandle.getTime(_nextRoomDelay), enterNextRoom);
    }

    /// <summary>The next room lies behind the door.</summary>
    internal void enterNextRoom() => GFGUIUtils.showWithTransform(over =>
    {
        ifThere(static () => EventEnterRoomData.create().dispatch())();
        over(true);
    });

    [BindSysEvent]
    private void onAddAdventureBlessingData(EventAddAdventureBlessingData evt)
    {
        model.unitsGroup.visible = true;
        DYAdventureData.shareData.setEndData(true, false);
        alterEndState();
        if (evt.blessingData != null)
            model.unitsGroup.logic.addBlessingData(evt.blessingData);
    }

    /// <summary>The tutorial's run from its first room on, with a lent team.</summary>
    internal void beginTutorial()
    {
        AdventureSystemUtils.buildGuideRoomData();
        ((GuideModeAdapter)battleDriver!.modeAdapter!).addAdventureSrpiteData();
    }

    // ---- a battle ----

    /// <summary>Tells how the fight begins, and begins it.</summary>
    internal void startBattle() => playStartAnim(ifThere(() => battleDriver!.battleStart(BattleBeforeInfo.generateBeforeInfoByBattleType())));

    public void refreshOnSwitchBattleUnit() => field.refreshOnSwitchBattleUnit();

    /// <summary>The player's turn: the menu opens on the unit's card.</summary>
    public void onShowOperateBoard(BattleUnitOnPlayCtrlMsg message)
    {
        if (field.getItemUnitBySpriteID(message.unitSerialID) is { } card)
            model.operationGroup.logic.onShowOperationMenu(card.getCfgID(), card, message.functionBtnInfos!, message.skillBtnInfos!, operate => operateFinish(operate, message));
    }

    /// <summary>The player has chosen; in a duel the friend hears of it.</summary>
    public void operateFinish(UnitOperateData operate, BattleUnitOnPlayCtrlMsg message)
    {
        if (_isStopped)
            return;
        battleDriver!.battleGUI?.onUnitOperateFinish(operate, message);
        if (battleDriver.mode == EnumBattleModeType.pvp)
            EventPvpPlayerOperateData.create(operate, message).dispatch();
    }

    public void onInsertPortraitMsg(BattleInsertPortraitMsg message)
    {
        if (field.getItemUnitBySpriteID(message.unitSerialID) is { } card)
            model.portrainGroup.logic.insertPortrait(message, card);
    }

    public void onRoundEnd(int round) => model.battleGroup.logic.playNextRound(round + 1, ifThere(() =>
    {
        if (battleDriver!.mode == EnumBattleModeType.pvp)
            supplyUnitInPvPMode();
        BattleDriverHandle.enterNextRound();
    }));

    public void onEndBattle(int result)
    {
        // Whoever was asked whether to leave the battle has nothing left to answer.
        BoardMessageBoxLogic.dispose(-1);
        bool isWin = result == EnumBattleResultState.win;
        if (isWin)
            bookRewards();
        if (battleDriver!.mode == EnumBattleModeType.pvp)
            model.commonGroup.logic.refreshSpriteAvatarList();
        model.unitsGroup.logic.loserFactionDie(result, ifThere(() =>
        {
            model.unitsGroup.logic.onEndBattle(result);
            DYAdventureData.shareData.setEndData(isWin, false);
            if (!isWin)
                MainC.audio.stopMusic(true);
            MainC.audio.playSound(isWin ? BattleSounds.WIN : BattleSounds.LOSE);
            playEndAnim(ifThere(onEndAnimOver));
        }));
    }

    /// <summary>How the present room stands, as one of <see cref="EnumBattleResultState"/>.</summary>
    public static int getBattleResult() => AdventureSystemUtils.getCurRoomData()?.isWin == true ? EnumBattleResultState.win : EnumBattleResultState.lose;

    /// <summary>A won room's rewards go into the bag with the victory itself: a closed window doesn't cost them.</summary>
    private void bookRewards()
    {
        if (battleDriver!.mode is not (EnumBattleModeType.normal or EnumBattleModeType.guide) || AdventureSystemUtils.getLastPassRoomData() is not { isSendReward: false } room)
            return;
        BattleSystemUtils.getBattleSystemDataHandle()!.rebuildRoomReward();
        EventAdventureRoomRewardData.create(room.rewardDataList).dispatch();
    }

    /// <summary>In the tutorial a step may come before what the fight has brought.</summary>
    private void onEndAnimOver()
    {
        if (!GuideSteps.offerRest())
            alterEndState();
    }

    [BindSysEvent]
    private void onGuidePassedEvent(EventGuideSetPassedData evt)
    {
        if (evt.guideID == GuideSteps.REST)
            alterEndState();
    }

    /// <summary>An effect on the field, with the sound of its phase.</summary>
    private void playSkillFunc(string name, int flipType, Vector2 position, int phaseID)
    {
        if (GBattleSkillPhaseConfig.getG(phaseID) is { } phase)
            BattleSounds.playSkill(phase.effectUrl);
        if (model.effectsGroup.logic.poolEffectContainer.playEffect(name) is not { } effect)
            return;
        effect.setSpeedUp(effectSpeedRate);
        effect.initGraph(model.effectsGroup, flipType, position.x, position.y);
    }

    // ---- leaving ----

    public override bool onBack()
    {
        if (!model.inert)
            model.commonGroup.logic.exitConfirm();
        return false;
    }

    /// <summary>The player goes: the fight stands still.</summary>
    [BindSysEvent]
    private void onRetreat(EventClickExitAdventureBtnData evt) => _isStopped = true;

    [BindSysEvent]
    private void onExitAdventure(EventExitAdventureData evt) => disposeBattleCenter(UISceneLogic.open);

    [BindSysEvent]
    private void onExitTowerBattle(EventExitTowerBattleData evt) => disposeBattleCenter(UISceneLogic.open);

    [BindSysEvent]
    private void onExitPvpBattle(EventExitPvpBattleData evt) => disposeBattleCenter(PvpModeEndStateObj.openRoom);

    private void disposeBattleCenter(Action<Action<bool>> open) => (_isStopped, _next) = (true, open);

    private void delayDispose()
    {
        Action<Action<bool>> open = _next!;
        _next = null;
        GFGUIUtils.enterScreen(over =>
        {
            dispose();
            open(over);
        });
    }
}
