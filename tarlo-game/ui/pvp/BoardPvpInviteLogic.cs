namespace TarloGame;

public partial class BoardPvpInviteData
{
    public string roomNo = "";
}

/// <summary>The room before a duel: the code for the friend, both teams, and who is ready.</summary>
public partial class BoardPvpInviteLogic
{
    private const int _alone = 1, _both = 2;
    private const int _tooFew = 1, _canBeReady = 2, _isReady = 3;

    /// <summary>Milliseconds in which the duel begins when both are ready. Who waits longer waits for somebody who doesn't go on.</summary>
    private const int _beginning = 10_000;

    /// <summary>Milliseconds in which a second tap doesn't take back the first.</summary>
    private const int _doubleTap = 300;

    private long _readyTime;

    private static DYPvpData match => DYPvpData.shareData;

    private static bool isAlone => PvpSystemUtils.getEnemyPlayerData() == null;

    private static int ownPhase => PvpSystemUtils.getPhase(PvpSystemUtils.getOwnPlayerData());

    private static int enemyPhase => PvpSystemUtils.getPhase(PvpSystemUtils.getEnemyPlayerData());

    /// <summary>Opens the room instead of the boards that led to it.</summary>
    public static void enter()
    {
        BoardPvpJoinLogic.dispose(-1);
        BoardPvpLogic.dispose(-1);
        GFGUIUtils.enterScreen(open);
    }

    /// <summary>Opens the room in which the player is.</summary>
    public static void open(Action<bool>? over) => show(new BoardPvpInviteData { roomNo = match.roomNo }, over);

    public override void onShow()
    {
        base.onShow();
        model.leaveRoomBtn.setClick(_ => leave());
        model.inviteBtn.setClick(_ => invite());
        model.readyBtn.setClick(_ => changeReadiness());
        model.explainBtn.setClick(static _ => MeetingPlace.explain());
        model.roomNoLb.text = showData.roomNo;
        if (MeetingPlace.isAlone)
            model.waitLb.text = "朋友还进不来：看说明，先连在一起";
        model.ownPlayer.logic.refreshUI(true);
        SDPvpData save = GPlayer.data.pvp;
        model.ownResultLb.setVar("victoryNum", save.victoryNum.ToString()).setVar("failNum", save.failNum.ToString()).flushVars();
        refreshTeam();
        refreshEnemy();
    }

    // ---- the two sides ----

    private void refreshTeam()
    {
        SList<long> team = PvpSystemUtils.getAdventureSpriteSerialIdList();
        model.spriteList2.itemRenderer = (index, cell) =>
        {
            ((ItemPvpBattleSpriteConfig)cell).logic.render(team, index);
            cell.setClick(_ => choose(team, index));
        };
        model.spriteList2.numItems = PvpSystemUtils.TEAM_SIZE;
        refreshReadiness();
    }

    private void refreshReadiness()
    {
        model.readyBtn.stateController.selectedIndex = PvpSystemUtils.getAdventureSpriteSerialIdList().size() < PvpSystemUtils.TEAM_SIZE ? _tooFew
            : ownPhase > EnumPvpPlayerPhase.spriteSelect ? _isReady : _canBeReady;
        model.readyLb.text = enemyPhase > EnumPvpPlayerPhase.spriteSelect ? "已准备" : "准备中";
    }

    private void refreshEnemy()
    {
        model.stateController.selectedIndex = isAlone ? _alone : _both;
        if (isAlone)
            return;
        model.enemyPlayer.logic.refreshUI(false);
        refreshReadiness();
        if (enemyPhase > EnumPvpPlayerPhase.ready)
            return;
        PvpPlayerCustomProfile profile = PvpSystemUtils.getEnemyPlayerData()!.playerInfo!.profile!;
        model.spriteList1.itemRenderer = (index, cell) => ((ItemPvpBattleSpriteConfig)cell).logic.renderEnemy(profile.getSpriteCount(), index);
        model.spriteList1.numItems = PvpSystemUtils.TEAM_SIZE;
        model.enemyResultLb.setVar("victoryNum", profile.getPvpVictoryNum().ToString()).setVar("failNum", profile.getPvpFailNum().ToString()).flushVars();
        model.enemyResultLb.visible = match.enemyVictoryNum >= 0;
    }

    private static void choose(SList<long> team, int index)
    {
        if (ownPhase > EnumPvpPlayerPhase.spriteSelect)
            return;
        long present = index < team.size() ? team[index] : 0;
        var data = new BoardAdventureSpriteSelectData { battleMode = EnumBattleModeType.pvp, spriteSerialId = present };
        foreach (long id in team)
            if (id != present)
                data.excludeSpriteSerialIdList.add(id);
        BoardAdventureSpriteSelectLogic.show(data, null);
    }

    [BindSysEvent]
    private void onAddSprite(EventAddAdventureSpriteData evt) => onTeamChanged();

    [BindSysEvent]
    private void onReplaceSprite(EventReplaceAdventureSpriteData evt) => onTeamChanged();

    [BindSysEvent]
    private void onRemoveSprite(EventRemoveAdventureSpriteData evt) => onTeamChanged();

    private void onTeamChanged()
    {
        if (ownPhase != EnumPvpPlayerPhase.spriteSelect)
            return;
        PvpCustomProfileHandler.publish(EnumPvpPlayerPhase.spriteSelect);
        refreshTeam();
    }

    // ---- readiness ----

    private void changeReadiness()
    {
        int page = model.readyBtn.stateController.selectedIndex;
        if (page == _isReady && Ctrl.getTimer() - _readyTime < _doubleTap)
            return;
        if (page == _canBeReady)
        {
            _readyTime = Ctrl.getTimer();
            PvpCustomProfileHandler.publish(EnumPvpPlayerPhase.ready);
        }
        else if (page == _isReady && enemyPhase < EnumPvpPlayerPhase.ready)
            PvpCustomProfileHandler.publish(EnumPvpPlayerPhase.spriteSelect);
        else if (page == _isReady)
            TopTextInfoLogic.refuse("操作失败");
        refreshReadiness();
    }

    [BindSysEvent]
    private void onEnemyChooses(EventPvpPlayerCustomProfileSpriteData evt) => refreshEnemy();

    [BindSysEvent]
    private void onEnemyReady(EventPvpPlayerCustomProfileReadyData evt) => refreshEnemy();

    [BindSysEvent]
    private void onWaitEnter(EventPvpWaitEnterData evt)
    {
        closeBoardsAbove();
        BoardPvpCountDownLogic.show(null);
    }

    /// <summary>Whatever the room has opened, and that again. Only a message stays until it is read.</summary>
    private static void closeBoardsAbove() => GameC.fgui.removeAll([EnumViewType.Board], [typeof(BoardPvpInviteLogic), typeof(BoardMessageBoxLogic)]);

    [BindSysEvent]
    private void onStartBattle(EventPvpStartBattleData evt) => GFGUIUtils.enterScreen(static over =>
    {
        dispose(-1);
        UIBattleCenterLogic.show(new UIBattleCenterData { mode = EnumBattleModeType.pvp }, over);
    });

    // ---- coming and going ----

    private void invite()
    {
        CommonUtils.copyTxt("【" + showData.roomNo + "】是我的对决码，快来与我一战吧！");
        TopTextInfoLogic.show("对决码已复制");
    }

    public override bool onBack()
    {
        leave();
        return false;
    }

    /// <summary>Not when both are ready: the duel begins.</summary>
    private void leave()
    {
        if (ownPhase > EnumPvpPlayerPhase.spriteSelect && enemyPhase > EnumPvpPlayerPhase.spriteSelect && Ctrl.getTimer() - _readyTime < _beginning)
        {
            TopTextInfoLogic.refuse("不可离开房间");
            return;
        }
        EventPvpLeaveRoomData.create().dispatch();
        GFGUIUtils.enterScreen(static over =>
        {
            closeBoardsAbove();
            dispose(-1);
            UISceneLogic.open(over);
        });
    }

    [BindSysEvent]
    private void onJoined(EventPvpJoinRoomCallbackData evt) => refreshEnemy();

    [BindSysEvent]
    private void onLeft(EventPvpLeaveRoomResultData evt)
    {
        // The door is closing: the battle behind it tells it, or the player himself goes.
        if (evt.pvpState == EnumPvpState.runing || evt.pvpState == EnumPvpState.exiting && SystemTransformSceneLogic.isShut)
            return;
        if (evt.leavePlayerId == match.ownPlayerId)
        {
            if (evt.pvpState != EnumPvpState.exiting)
                tellLostPlace();
            closeBoardsAbove();
            dispose(-1);
            return;
        }
        bool isOwnerGone = evt.leavePlayerId == match.roomOwner;
        if (evt.pvpState <= EnumPvpState.waitEnter)
            TopTextInfoLogic.show(isOwnerGone ? "房主已离开" : "玩家已离开");
        if (evt.pvpState < EnumPvpState.waitEnter && !isOwnerGone)
        {
            refreshEnemy();
            refreshReadiness();
            return;
        }
        closeBoardsAbove();
        EventPvpLeaveRoomData.create().dispatch();
        dispose(-1);
    }

    [BindSysEvent]
    private void onOwnNetwork(EventPvpNetChangeData evt) => TopTextInfoLogic.show(evt.isOnline ? "玩家上线" : "玩家下线");

    [BindSysEvent]
    private void onEnemyNetwork(EventPvpPlayerNetworkChangeData evt) => TopTextInfoLogic.show(evt.isOnline ? "敌人上线" : "敌人下线");

    /// <summary>
    /// Not by the player's wish: the service knows nothing of his place any more, or doesn't answer. It stands until he reads it, as he
    /// may have been away.
    /// </summary>
    public static void tellLostPlace() => BoardMessageBoxLogic.show("网络异常，已离开对决房间", "", "", "", null, null);
}
