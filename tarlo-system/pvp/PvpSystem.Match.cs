namespace TarloSystem;

// Two players in a room, from choosing their teams to the end of the duel. Each tells the other a profile, and nothing else.
public partial class PvpSystem
{
    private const int _lowestSeed = 1000, _endOfSeeds = 9999;

    /// <summary>The other player's profile as it came last.</summary>
    private string _otherProfile = "";

    // ---- the room ----

    private void onWatched(CLDuelResponseData reply)
    {
        bool isOnline = reply.result != GRoom.UNREACHABLE;
        if (match.networkState != isOnline)
        {
            match.networkState = isOnline;
            EventPvpNetChangeData.create(isOnline).dispatch();
        }
        if (!isOnline)
            return;
        if (reply.room != null)
        {
            follow(reply.room);
            return;
        }
        // After a long silence the place is gone.
        _room.isWatching = false;
        bool wasInDuel = isDuelOpen;
        match.playerDataMap.clear();
        _states.alterState(EnumPvpState.none);
        if (wasInDuel)
            EventPvpPlayerExitBattleData.create().dispatch();
        EventPvpLeaveRoomResultData.create(match.ownPlayerId ?? "", EnumPvpState.none, new ResultInfo()).dispatch();
    }

    private bool isDuelOpen => state == EnumPvpState.runing && match.result == -1;

    private void follow(DuelRoomInfo room)
    {
        DuelPlayerInfo? other = Array.Find(room.players, player => player.id != match.ownPlayerId);
        if (!string.IsNullOrEmpty(match.enemyPlayerId) && other?.id != match.enemyPlayerId)
            onOtherLeft();
        if (other == null)
            return;
        if (string.IsNullOrEmpty(match.enemyPlayerId))
            onOtherCame(other);
        PvpPlayerInfo player = PvpSystemUtils.getEnemyPlayer()!;
        int network = other.isOnline ? 1 : 0;
        if (player.commonNetworkState != network)
        {
            player.commonNetworkState = network;
            EventPvpPlayerNetworkChangeData.create(other.id, other.isOnline).dispatch();
        }
        if (other.profile == _otherProfile)
            return;
        _otherProfile = other.profile;
        if (readForeign<PvpPlayerCustomProfile>(other.profile) is { } profile)
            onOtherProfile(player, profile);
    }

    private static PvpPlayerInfo addPlayer(string id, string name)
    {
        var player = new PvpPlayerInfo { id = id, name = name, commonNetworkState = 1 };
        match.playerDataMap.put(id, new PvpPlayerData { playerInfo = player });
        return player;
    }

    private void onOtherCame(DuelPlayerInfo other)
    {
        match.enemyPlayerId = other.id;
        match.enemyVictoryNum = match.enemyFailNum = -1;
        _otherProfile = other.profile;
        addPlayer(other.id, other.name).profile = readForeign<PvpPlayerCustomProfile>(other.profile) ?? new PvpPlayerCustomProfile();
        go(EnumPvpState.readying, EnumPvpState.joinRoomReadying);
        EventPvpJoinRoomCallbackData.create(other.id).dispatch();
    }

    private void onOtherLeft()
    {
        string id = match.enemyPlayerId!;
        int before = state;
        bool wasInDuel = isDuelOpen;
        match.playerDataMap.remove(id);
        match.enemyPlayerId = "";
        if (before <= EnumPvpState.joinRoomReadying)
        {
            publish(EnumPvpPlayerPhase.spriteSelect);
            _states.alterState(EnumPvpState.readying);
        }
        if (wasInDuel)
            EventPvpPlayerExitBattleData.create().dispatch();
        EventPvpLeaveRoomResultData.create(id, before, new ResultInfo()).dispatch();
    }

    // ---- profiles ----

    private static PvpPlayerCustomProfile makeProfile(int phase, string? data = null) =>
        PvpPlayerCustomProfile.buildCustomProfile(phase, data ?? PvpDataUtils.encodeSpriteCountInfo(), PvpSystemUtils.getPlayerAvatar());

    private void publish(int phase, string? data = null)
    {
        PvpSystemUtils.getOwnPlayer()!.profile = makeProfile(phase, data);
        _room.publish();
    }

    private static string writeProfile()
    {
        PvpPlayerCustomProfile profile = PvpSystemUtils.getOwnPlayer()!.profile!;
        if (profile.phase == EnumPvpPlayerPhase.game)
            profile.data = PvpCommands.write();
        return Json.toText(profile);
    }

    [BindSysEvent]
    private void onPlayerCustomProfile(EventPvpPlayerCustomProfileData evt)
    {
        if (PvpSystemUtils.getOwnPlayer() is not { } own || Json.read<PvpPlayerCustomProfile>(evt.profile) is not { } profile)
            return;
        own.profile = profile;
        _room.publish();
        advance();
    }

    private void onOtherProfile(PvpPlayerInfo player, PvpPlayerCustomProfile profile)
    {
        player.profile = profile;
        switch (profile.phase)
        {
            case EnumPvpPlayerPhase.spriteSelect:
                EventPvpPlayerCustomProfileSpriteData.create(player.id!).dispatch();
                break;
            case EnumPvpPlayerPhase.ready:
                EventPvpPlayerCustomProfileReadyData.create(player.id!).dispatch();
                break;
            case EnumPvpPlayerPhase.readyOver:
                EventPvpPlayerCustomProfileReadyOverData.create(player.id!).dispatch();
                break;
            case EnumPvpPlayerPhase.game:
                receiveCommands(profile);
                break;
        }
        // He has gone back to the room from a duel that isn't decided here.
        if (isDuelOpen && profile.phase <= EnumPvpPlayerPhase.ready)
            EventPvpPlayerExitBattleData.create().dispatch();
        advance();
    }

    /// <summary>
    /// Who sees that both are ready can't go back; who sees that both can't go back sends his team. A profile in between may
    /// have been missed, so later ones count as well.
    /// </summary>
    private void advance()
    {
        PvpPlayerInfo? own = PvpSystemUtils.getOwnPlayer();
        int other = PvpSystemUtils.getPhase(PvpSystemUtils.getEnemyPlayer());
        if (state == EnumPvpState.waitEnter)
            takeTeam();
        if (state != EnumPvpState.joinRoomReadying)
            return;
        if (PvpSystemUtils.getPhase(own) == EnumPvpPlayerPhase.ready && other is >= EnumPvpPlayerPhase.ready and <= EnumPvpPlayerPhase.enterGame)
            publish(EnumPvpPlayerPhase.readyOver);
        if (PvpSystemUtils.getPhase(own) != EnumPvpPlayerPhase.readyOver)
            return;
        if (other is >= EnumPvpPlayerPhase.readyOver and <= EnumPvpPlayerPhase.enterGame)
            EventPvpWaitEnterData.create().dispatch();
        else if (other == EnumPvpPlayerPhase.spriteSelect)
            publish(EnumPvpPlayerPhase.ready);
    }

    // ---- the teams ----

    [BindSysEvent]
    private void onWaitEnter(EventPvpWaitEnterData evt) => _states.alterState(EnumPvpState.waitEnter);

    private void sendTeam()
    {
        match.roomSeed = match.isRoomOwner ? (uint)MathUtils.randomRange(_lowestSeed, _endOfSeeds) : 0;
        PvpSpriteData team = PvpDataUtils.encodeTeam(match.roomSeed);
        PvpDataUtils.enterTeam(team.info, true, match.isRoomOwner);
        publish(EnumPvpPlayerPhase.spriteDataSync, Json.toText(team));
        takeTeam();
    }

    /// <summary>The other team comes with its player's profile. The room owner's brings the seed.</summary>
    private void takeTeam()
    {
        if (match.enemySpriteDataSuccess || PvpSystemUtils.getEnemyPlayer()?.profile is not { phase: EnumPvpPlayerPhase.spriteDataSync or EnumPvpPlayerPhase.enterGame } profile)
            return;
        if (readForeign<PvpSpriteData>(profile.data) is not { } team)
            return;
        if (PvpDataUtils.enterTeam(team.info, false, !match.isRoomOwner) is { } reason)
        {
            Ctrl.warnLog("[PvpSystem] 对方队伍无效 " + reason);
            return;
        }
        if (match.roomSeed == 0)
            match.roomSeed = team.seed;
        match.enemySpriteDataSuccess = true;
        // With the team once more: the other player may have missed the profile before this one.
        publish(EnumPvpPlayerPhase.enterGame, PvpSystemUtils.getOwnPlayer()!.profile!.data);
    }

    // ---- the duel ----

    [BindSysEvent]
    private void onStartBattle(EventPvpStartBattleData evt)
    {
        match.gameing = true;
        PvpCommands.begin();
        _states.alterState(EnumPvpState.runing);
        publish(EnumPvpPlayerPhase.game, "");
        if (PvpSystemUtils.getEnemyPlayer()?.profile is { phase: EnumPvpPlayerPhase.game } profile)
            receiveCommands(profile);
        BIPvpInfoData.create("决胜岛战斗开始").sendAndDispose();
    }

    [BindSysEvent]
    private void onPvpPlayerOperate(EventPvpPlayerOperateData evt)
    {
        if (evt.operateData == null)
            return;
        PvpCommands.add(evt.operateData);
        _room.publish();
    }

    private static void receiveCommands(PvpPlayerCustomProfile profile)
    {
        if (!match.gameing)
            return;
        try
        {
            PvpCommands.receive(profile.data);
            EventPvpCmdData.create().dispatch();
        }
        catch (JsonFormatException e)
        {
            Ctrl.warnLog("[PvpSystem] 对方指令无效 " + e.Message);
        }
    }

    /// <summary>Counts a decided duel and gets the room ready for the next.</summary>
    [BindSysEvent]
    private void onExitPvpBattle(EventExitPvpBattleData evt)
    {
        if (match.result >= 0)
        {
            countDuel(match.result == 1);
            BIPvpInfoData.create("决胜岛战斗结束").sendAndDispose();
        }
        match.initReGameData();
        if (PvpSystemUtils.getOwnPlayer() == null || !_room.isWatching)
            return;
        publish(EnumPvpPlayerPhase.spriteSelect);
        PvpPlayerInfo? other = PvpSystemUtils.getEnemyPlayer();
        // He is still at the duel; what he had told before holds until he comes back.
        if (PvpSystemUtils.getPhase(other) > EnumPvpPlayerPhase.readyOver)
            other!.profile = new PvpPlayerCustomProfile { data = $"{PvpSystemUtils.TEAM_SIZE}-{match.enemyVictoryNum}-{match.enemyFailNum}" };
        _states.alterState(other == null ? EnumPvpState.readying : EnumPvpState.joinRoomReadying);
    }
}
