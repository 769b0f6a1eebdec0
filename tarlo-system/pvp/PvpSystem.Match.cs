namespace TarloSystem;

// Two players in a room, from choosing their teams to the end of the duel.
public partial class PvpSystem
{
    /// <summary>
    /// Milliseconds for which a decided duel's last operation stands in the room, for a friend on a bad line who hasn't heard of it: as long
    /// as he may be silent. Else it would count for one of them only.
    /// </summary>
    private const int _lastWords = GRoom.LOST_AFTER;

    private bool isDuelOpen => state == EnumPvpState.runing && match.result == -1;

    // ---- what happens in the room ----

    private GRoom makeRoom()
    {
        var made = new GRoom();
        customProfileHandler = new PvpCustomProfileHandler(made);
        listenRoomCallBack(made);
        return made;
    }

    private void listenRoomCallBack(GRoom made)
    {
        made.listenChangePlayerNetworkState(changePlayerNetworkStateCallback);
        made.listenLeaveRoomEvent(leaveRoomCallback);
        made.listenJoinRoomEvent(joinRoomCallback);
        made.listenChangeCustomPlayerProfile(changeCustomPlayerProfileCallback);
        made.listenChangeCustomPlayerStatus(changeCustomPlayerStatusCallback);
        made.listenRecvFromClient(recvFromClient);
        made.listenUpate(updateCallback);
    }

    private static void changeCustomPlayerStatusCallback(DuelPlayerInfo player) => PvpSystemUtils.updatePvpPlayerInfo(player);

    private static void changePlayerNetworkStateCallback(DuelPlayerInfo player)
    {
        // Not his profile: that of a duel that is over here counts no more.
        if (PvpSystemUtils.getPlayerData(player.id)?.playerInfo is { } info)
            info.commonNetworkState = player.isOnline ? 1 : 0;
        EventPvpPlayerNetworkChangeData.create(player.id, player.isOnline).dispatch();
    }

    private static void updateCallback(bool isOnline)
    {
        if (match.networkState != isOnline)
            EventPvpNetChangeData.create(match.networkState = isOnline).dispatch();
    }

    private void joinRoomCallback(DuelPlayerInfo player)
    {
        match.enemyPlayerId = player.id;
        match.enemyVictoryNum = match.enemyFailNum = -1;
        // Whoever was here before may have sent his team already.
        if (state < EnumPvpState.waitEnter)
            match.initReGameData();
        PvpSystemUtils.addPlayerData(player);
        alterState(EnumPvpState.readying, EnumPvpState.joinRoomReadying);
        EventPvpJoinRoomCallbackData.create(player.id).dispatch();
    }

    private void leaveRoomCallback(string playerId)
    {
        int before = state;
        bool isOwn = playerId == match.ownPlayerId;
        if (isDuelOpen)
            PvpSystemUtils.breakOff(isOwn ? "网络异常，对决中断" : "玩家离开战斗");
        if (!isOwn)
        {
            match.playerDataMap.remove(playerId);
            match.enemyPlayerId = "";
            if (before == EnumPvpState.joinRoomReadying)
            {
                PvpCustomProfileHandler.publish(EnumPvpPlayerPhase.spriteSelect);
                alterState(EnumPvpState.readying);
            }
        }
        EventPvpLeaveRoomResultData.create(playerId, before, new ResultInfo()).dispatch();
    }

    private void changeCustomPlayerProfileCallback(DuelPlayerInfo player)
    {
        customProfileHandler.changeCustomPlayerProfileCallback(player);
        checkExitBattle();
        checkReadyState();
    }

    /// <summary>Who leaves the room says his record. Any other message decides nothing.</summary>
    private void recvFromClient(DuelMessage farewell)
    {
        if (isDuelOpen && decideBy(PvpPlayerCustomProfile.buildCustomProfile(EnumPvpPlayerPhase.spriteSelect, farewell.text, "")))
            PvpSystemUtils.breakOff("玩家离开战斗");
    }

    /// <summary>The other player has gone back to the room from a duel that isn't decided here.</summary>
    private void checkExitBattle()
    {
        if (!isDuelOpen || PvpSystemUtils.getEnemyPlayerData()?.playerInfo?.profile is not { phase: <= EnumPvpPlayerPhase.ready } profile)
            return;
        decideBy(profile);
        PvpSystemUtils.breakOff("玩家退出战斗");
    }

    /// <summary>The last blow may have been his, and not have come through: then his record tells of it.</summary>
    private static bool decideBy(PvpPlayerCustomProfile profile)
    {
        if (match is { enemyVictoryNum: >= 0, enemyFailNum: >= 0 })
        {
            bool isWon = profile.getSpriteInfoNum(PvpPlayerCustomProfile.DEFEATS) > match.enemyFailNum;
            if (isWon || profile.getSpriteInfoNum(PvpPlayerCustomProfile.VICTORIES) > match.enemyVictoryNum)
                PvpSystemUtils.decide(isWon);
        }
        return match.result >= 0;
    }

    /// <summary>
    /// Who sees that both are ready can't go back; who sees that both can't go back sends his team. A profile in between may
    /// have been missed, so later ones count as well.
    /// </summary>
    private void checkReadyState()
    {
        if (state != EnumPvpState.joinRoomReadying)
            return;
        int own = PvpSystemUtils.getPhase(PvpSystemUtils.getOwnPlayerData()), other = PvpSystemUtils.getPhase(PvpSystemUtils.getEnemyPlayerData());
        bool isOtherReady = other is >= EnumPvpPlayerPhase.ready and <= EnumPvpPlayerPhase.enterGame;
        if (own == EnumPvpPlayerPhase.ready && isOtherReady)
            PvpCustomProfileHandler.publish(EnumPvpPlayerPhase.readyOver);
        else if (own == EnumPvpPlayerPhase.readyOver && other == EnumPvpPlayerPhase.spriteSelect)
            PvpCustomProfileHandler.publish(EnumPvpPlayerPhase.ready);
        else if (own == EnumPvpPlayerPhase.readyOver && isOtherReady && other != EnumPvpPlayerPhase.ready)
            EventPvpWaitEnterData.create().dispatch();
    }

    [BindSysEvent]
    private void onPlayerCustomProfile(EventPvpPlayerCustomProfileData evt)
    {
        customProfileHandler.changeCustomProfile(evt);
        checkReadyState();
    }

    // ---- the duel ----

    [BindSysEvent]
    private void onWaitEnter(EventPvpWaitEnterData evt) => alterState(EnumPvpState.waitEnter);

    [BindSysEvent]
    private void onStartBattle(EventPvpStartBattleData evt)
    {
        match.gameing = true;
        alterState(EnumPvpState.runing);
        ProfileGameHandler.begin();
        // He may have begun before.
        if (PvpSystemUtils.getEnemyPlayerData() is { } enemy)
            customProfileHandler.handle(enemy);
        BIPvpInfoData.create("决胜岛战斗开始").sendAndDispose();
    }

    [BindSysEvent]
    private void onPvpPlayerOperate(EventPvpPlayerOperateData evt) => customProfileHandler.handleGameOp(evt);

    /// <summary>Gets the room ready for the next duel.</summary>
    [BindSysEvent]
    private void onExitPvpBattle(EventExitPvpBattleData evt)
    {
        BattleSystemUtils.resetBattleMode();
        bool wasDecided = match.result >= 0;
        // For him it may have been: his record is taken anew, or the next duel would seem to be decided by this one.
        if (!wasDecided)
            match.enemyVictoryNum = match.enemyFailNum = -1;
        PvpSystemUtils.initReGameData();
        if (PvpSystemUtils.getOwnPlayerData() is not { playerInfo: { } own })
            return;
        alterState(PvpSystemUtils.getEnemyPlayerData() == null ? EnumPvpState.readying : EnumPvpState.joinRoomReadying);
        own.profile = PvpCustomProfileHandler.make(EnumPvpPlayerPhase.spriteSelect);
        if (wasDecided)
            TimeDriver.instance.setTimeOut(tellReturn, _lastWords);
        else
            tellReturn();
    }

    /// <summary>Unless he has told more by then.</summary>
    private void tellReturn()
    {
        if (state is EnumPvpState.readying or EnumPvpState.joinRoomReadying && PvpSystemUtils.getPhase(PvpSystemUtils.getOwnPlayerData()) == EnumPvpPlayerPhase.spriteSelect)
            PvpCustomProfileHandler.publish(EnumPvpPlayerPhase.spriteSelect);
    }
}
