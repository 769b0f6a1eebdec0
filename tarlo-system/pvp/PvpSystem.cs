namespace TarloSystem;

/// <summary>Duels between friends: the way into a room, to a duel and out again. Screens ask by events and hear by events.</summary>
public partial class PvpSystem : BaseSystem<SDPvpData>, IStateTargetObject
{
    private GRoom? _room;
    private PvpSystemStateHelper _stateHelper = null!;
    private PvpCustomProfileHandler customProfileHandler = null!;

    private static DYPvpData match => DYPvpData.shareData;

    /// <summary>One of <see cref="EnumPvpState"/>, −1 before the first request.</summary>
    public int state => _stateHelper.targetState;

    public GRoom room => _room ??= makeRoom();

    public bool isVield() => true;

    public override void onInitSystem()
    {
        base.onInitSystem();
        _stateHelper = new PvpSystemStateHelper(this);
        SystemControl.applicationQuitFunc += leaveForGood;
        checkUnlock();
    }

    public override void onUpdate(int delay)
    {
        _stateHelper.update(delay);
        _room?.update(delay);
        checkPvpRewardTime();
    }

    public override void onDispose()
    {
        base.onDispose();
        SystemControl.applicationQuitFunc -= leaveForGood;
        leaveForGood();
    }

    private void leaveForGood() => _room?.dispose();

    public void alterState(int state) => _stateHelper.alterState(state);

    /// <summary>Goes on from a state, unless something else is wanted by now.</summary>
    public void alterState(int from, int to)
    {
        if (state == from)
            alterState(to);
    }

    // ---- requests and their results ----

    /// <summary>Whoever is on his way into a room already needs no answer.</summary>
    [BindSysEvent]
    private void onPvpInit(EventPvpInitData evt)
    {
        if (state is < EnumPvpState.checkVersion or EnumPvpState.exiting)
            alterState(EnumPvpState.initing);
    }

    [BindSysEvent]
    private void onCreateRoom(EventPvpCreateRoomData evt) => alterState(EnumPvpState.createRoom);

    [BindSysEvent]
    private void onCreateRoomResult(EventPvpCreateRoomResultData evt)
    {
        if (evt.result.code != 0)
            Ctrl.warnLog("pvp创建房间失败，结果码: " + evt.result.code + ", 用户标识: " + UserSystemUtils.getShortUid());
        enterRoom(evt.result.code, EnumPvpState.createRoom, EnumPvpState.readying);
    }

    [BindSysEvent]
    private void onJoinRoom(EventPvpJoinRoomData evt)
    {
        match.roomNo = evt.roomNo;
        alterState(EnumPvpState.checkVersion);
    }

    [BindSysEvent]
    private void onJoinRoomResult(EventPvpJoinRoomResultData evt) => enterRoom(evt.result.code, EnumPvpState.joinRoom, EnumPvpState.joinRoomReadying);

    /// <summary>Takes the place that the service gave, or gives up one that the game didn't know of.</summary>
    private void enterRoom(int code, int from, int to)
    {
        if (code != 0)
        {
            // An answer that got lost may have given a place all the same.
            alterState(from, code is CLDuelResponseData.ALREADY_IN_ROOM or GRoom.UNREACHABLE ? EnumPvpState.exiting : EnumPvpState.none);
            return;
        }
        PvpSystemUtils.initData();
        DuelRoomInfo info = room.roomInfo!;
        (match.roomNo, match.roomOwner, match.ownPlayerId) = (info.id, info.ownerId, room.playerId);
        match.isRoomOwner = info.ownerId == room.playerId;
        alterState(from, to);
        foreach (DuelPlayerInfo player in info.players)
            if (player.id == room.playerId)
                PvpSystemUtils.addPlayerData(player);
            else
                joinRoomCallback(player);
    }

    [BindSysEvent]
    private void onLeaveRoom(EventPvpLeaveRoomData evt) => alterState(EnumPvpState.exiting);

    [BindSysEvent]
    private void onLeaveRoomResult(EventPvpLeaveRoomResultData evt)
    {
        if (evt.leavePlayerId != room.playerId)
            return;
        match.playerDataMap.clear();
        EventPvpUnInitData.create().dispatch();
    }

    /// <summary>Out of the room. Whoever is on his way into the next one already goes on.</summary>
    [BindSysEvent]
    private void onUnInit(EventPvpUnInitData evt)
    {
        bool isInitialised = room.playerId.Length > 0;
        Ctrl.print("pvp引擎是否可注销：" + (isInitialised ? "是" : "否"));
        if (isInitialised && state >= EnumPvpState.readying)
            resetData();
    }

    private void resetData() => alterState(EnumPvpState.none);
}
