namespace TarloSystem;

/// <summary>
/// Duels between friends: the way into a room and out of it, one state after the other. A state that waits for the service is
/// locked; what is wanted meanwhile begins after the answer.
/// </summary>
public partial class PvpSystem : BaseSystem<SDPvpData>
{
    private static readonly Dictionary<int, string> _refusals = new()
    {
        [CLDuelResponseData.ALREADY_IN_ROOM] = "已在房间中", [CLDuelResponseData.NO_ROOM] = "房间不存在", [CLDuelResponseData.ROOM_FULL] = "房间人数已满",
    };

    private GRoom _room = null!;
    private ASingleStateHelper<PvpSystem> _states = null!;

    private static DYPvpData match => DYPvpData.shareData;

    /// <summary>One of <see cref="EnumPvpState"/>, −1 before the first request.</summary>
    public int state => _states.targetState;

    public override void onInitSystem()
    {
        base.onInitSystem();
        _room = new GRoom(writeProfile, onWatched);
        _states = new ASingleStateHelper<PvpSystem>(this);
        _states.addStateObject(EnumPvpState.initing, new State(connect));
        _states.addStateObject(EnumPvpState.checkVersion, new State(checkVersion));
        _states.addStateObject(EnumPvpState.createRoom, new State(createRoom));
        _states.addStateObject(EnumPvpState.joinRoom, new State(joinRoom));
        _states.addStateObject(EnumPvpState.waitEnter, new State(_ => sendTeam()));
        _states.addStateObject(EnumPvpState.exiting, new State(leaveRoom));
        checkUnlock();
    }

    public override void onUpdate(int delay)
    {
        _states.update(delay);
        _room.update(delay);
        checkPvpRewardTime();
    }

    // ---- what the screens want ----

    /// <summary>Asks whether the service is there. Whoever is on his way into a room already needs no answer.</summary>
    [BindSysEvent]
    private void onPvpInit(EventPvpInitData evt)
    {
        if (state is < EnumPvpState.checkVersion or EnumPvpState.exiting)
            _states.alterState(EnumPvpState.initing);
    }

    [BindSysEvent]
    private void onCreateRoom(EventPvpCreateRoomData evt) => _states.alterState(EnumPvpState.createRoom);

    [BindSysEvent]
    private void onJoinRoom(EventPvpJoinRoomData evt)
    {
        match.roomNo = evt.roomNo;
        _states.alterState(EnumPvpState.checkVersion);
    }

    [BindSysEvent]
    private void onLeaveRoom(EventPvpLeaveRoomData evt) => _states.alterState(EnumPvpState.exiting);

    // ---- the states ----

    private void connect(State own) => ask(own, new CLDuelRequestData { op = CLDuelRequestData.ENTER }, reply =>
    {
        // A place left from an earlier run of the game is given up.
        go(EnumPvpState.initing, reply.result != 0 ? EnumPvpState.none : reply.room != null ? EnumPvpState.exiting : EnumPvpState.initFinish);
        EventPvpInitResultData.create(new ResultInfo { code = reply.result }).dispatch();
    });

    private void checkVersion(State own) => ask(own, new CLDuelRequestData { op = CLDuelRequestData.FIND, roomId = match.roomNo }, reply =>
    {
        string version = reply.room == null ? "" : readForeign<PvpRoomCustomPropertiesData>(reply.room.properties)?.version ?? "";
        bool fits = version != "" && version == LocalSetting.config.gameVersion;
        go(EnumPvpState.checkVersion, fits ? EnumPvpState.joinRoom : EnumPvpState.none);
        if (reply.room == null)
            EventPvpJoinRoomResultData.create("", getResult(reply, "加入房间失败")).dispatch();
        else
            EventPvpCheckVersionData.create(fits, version).dispatch();
    });

    private void createRoom(State own) => ask(own, new CLDuelRequestData
    {
        op = CLDuelRequestData.CREATE,
        name = PvpSystemUtils.getPlayerName(),
        profile = Json.toText(makeProfile(EnumPvpPlayerPhase.spriteSelect)),
        properties = Json.toText(new PvpRoomCustomPropertiesData { version = LocalSetting.config.gameVersion }),
    }, reply =>
    {
        enter(reply, EnumPvpState.createRoom, EnumPvpState.readying);
        EventPvpCreateRoomResultData.create(getResult(reply, "创建房间失败")).dispatch();
    });

    private void joinRoom(State own) => ask(own, new CLDuelRequestData
    {
        op = CLDuelRequestData.JOIN,
        roomId = match.roomNo,
        name = PvpSystemUtils.getPlayerName(),
        profile = Json.toText(makeProfile(EnumPvpPlayerPhase.spriteSelect)),
    }, reply =>
    {
        enter(reply, EnumPvpState.joinRoom, EnumPvpState.joinRoomReadying);
        EventPvpJoinRoomResultData.create(reply.playerId, getResult(reply, "加入房间失败")).dispatch();
    });

    /// <summary>Takes the place that the service gave, or gives up one that the game didn't know of.</summary>
    private void enter(CLDuelResponseData reply, int from, int to)
    {
        if (reply.result != 0)
        {
            go(from, reply.result == CLDuelResponseData.ALREADY_IN_ROOM ? EnumPvpState.exiting : EnumPvpState.none);
            return;
        }
        DuelRoomInfo room = reply.room!;
        match.onRecycle();
        (match.roomNo, match.roomOwner, match.ownPlayerId) = (room.id, room.ownerId, reply.playerId);
        match.isRoomOwner = room.ownerId == reply.playerId;
        addPlayer(reply.playerId, PvpSystemUtils.getPlayerName()).profile = makeProfile(EnumPvpPlayerPhase.spriteSelect);
        _otherProfile = "";
        _room.isWatching = true;
        go(from, to);
        follow(room);
    }

    private void leaveRoom(State own)
    {
        _room.isWatching = false;
        ask(own, new CLDuelRequestData { op = CLDuelRequestData.LEAVE }, _ =>
        {
            match.playerDataMap.clear();
            go(EnumPvpState.exiting, EnumPvpState.none);
            EventPvpLeaveRoomResultData.create(match.ownPlayerId ?? "", EnumPvpState.exiting, new ResultInfo()).dispatch();
        });
    }

    // ---- helpers ----

    private void ask(State own, CLDuelRequestData request, Action<CLDuelResponseData> answer)
    {
        own.retainLock();
        _room.ask(request, reply =>
        {
            try
            {
                answer(reply);
            }
            finally
            {
                own.releaseLock();
            }
        });
    }

    /// <summary>Goes on, unless something else is wanted by now.</summary>
    private void go(int from, int to)
    {
        if (state == from)
            _states.alterState(to);
    }

    private static ResultInfo getResult(CLDuelResponseData reply, string failure) =>
        new() { code = reply.result, message = _refusals.GetValueOrDefault(reply.result, failure) };

    private static T? readForeign<T>(string? text) where T : class
    {
        try
        {
            return string.IsNullOrEmpty(text) ? null : Json.readForeign<T>(text);
        }
        catch (JsonFormatException e)
        {
            Ctrl.warnLog("[PvpSystem] 对方数据无效 " + e.Message);
            return null;
        }
    }

    private sealed class State(Action<State> enter) : AStateObject<PvpSystem>
    {
        public override void onEnter() => enter(this);
    }
}
