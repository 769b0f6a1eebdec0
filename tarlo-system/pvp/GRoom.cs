namespace TarloSystem;

/// <summary>
/// A place in a room of the duel service. Requests are sent one at a time, in order. While somebody is in a room it looks into it
/// several times a second, tells its own profile, and calls the listeners for whatever has changed.
/// </summary>
public sealed class GRoom
{
    /// <summary>The result when no answer came.</summary>
    public const int UNREACHABLE = 1;

    private const int _watchInterval = 250;

    /// <summary>Milliseconds without an answer until the place counts as lost; the service counts alike.</summary>
    public const int LOST_AFTER = 30_000;

    /// <summary>The same until the line counts as broken. A single lost request, which takes five seconds, says nothing yet.</summary>
    private const int _offlineAfter = 6_000;

    /// <summary>The most that one frame adds to the silence: while the game itself stood still, the answer may have come.</summary>
    private const int _longestFrame = 500;

    /// <summary>Milliseconds that the game's end waits for the way out.</summary>
    private const int _farewell = 500;

    private readonly Queue<Action> _waiting = [];
    private bool _isAsking;
    private bool _isInside;
    private bool _isDisposed;
    private int _untilWatch;
    private int _silence;
    private string _profile = "";

    private Action<DuelPlayerInfo>? _joined;
    private Action<string>? _left;
    private Action<DuelPlayerInfo>? _networkChanged;
    private Action<DuelPlayerInfo>? _profileChanged;
    private Action<DuelPlayerInfo>? _statusChanged;
    private Action<DuelMessage>? _received;
    private Action? _dismissed;
    private Action<bool>? _updated;

    public string playerId { get; private set; } = "";

    /// <summary>The room as it was seen last.</summary>
    public DuelRoomInfo? roomInfo { get; private set; }

    // ---- requests ----

    public void gCreateRoom(CLDuelRequestData parameters, Action<CLDuelResponseData> callback) => enter(CLDuelRequestData.CREATE, parameters, callback);

    public void gJoinRoom(CLDuelRequestData parameters, Action<CLDuelResponseData> callback) => enter(CLDuelRequestData.JOIN, parameters, callback);

    private void enter(string operation, CLDuelRequestData parameters, Action<CLDuelResponseData> callback)
    {
        parameters.op = operation;
        _profile = parameters.profile ?? "";
        ask(parameters, reply =>
        {
            if (reply.result == 0)
                (_isInside, roomInfo) = (true, reply.room);
            callback(reply);
        });
    }

    public void gLeaveRoom(Action<CLDuelResponseData> callback) => goOut(CLDuelRequestData.LEAVE, callback);

    /// <summary>Sends everybody out of the own room.</summary>
    public void gDismissRoom(Action<CLDuelResponseData> callback) => goOut(CLDuelRequestData.DISMISS, callback);

    private void goOut(string operation, Action<CLDuelResponseData> callback)
    {
        _isInside = false;
        roomInfo = null;
        ask(makeFarewell(operation), callback);
    }

    /// <summary>With the own record: the last blow of a duel may not have come through.</summary>
    private static CLDuelRequestData makeFarewell(string operation) => new() { op = operation, message = PvpDataUtils.encodeSpriteCountInfo() };

    public void gGetMyRoom(Action<CLDuelResponseData> callback) => ask(new CLDuelRequestData { op = CLDuelRequestData.ENTER }, callback);

    public void gGetRoomByRoomId(string roomId, Action<CLDuelResponseData> callback) =>
        ask(new CLDuelRequestData { op = CLDuelRequestData.FIND, roomId = roomId }, callback);

    /// <summary>Tells the other player a new profile, and again until the next one.</summary>
    public void gChangeCustomPlayerProfile(string profile)
    {
        _profile = profile;
        _untilWatch = 0;
    }

    public void gChangeCustomPlayerStatus(int status, Action<CLDuelResponseData> callback) =>
        ask(new CLDuelRequestData { op = CLDuelRequestData.STATUS, status = status }, callback);

    /// <summary>Sends the other player a message, once.</summary>
    public void gSendToClient(string message, Action<CLDuelResponseData> callback) =>
        ask(new CLDuelRequestData { op = CLDuelRequestData.SEND, message = message }, callback);

    private void ask(CLDuelRequestData request, Action<CLDuelResponseData> answer)
    {
        if (_isDisposed)
            return;
        if (_isAsking)
        {
            _waiting.Enqueue(() => ask(request, answer));
            return;
        }
        _isAsking = true;
        // Looks into the room follow each other anyway.
        bool isOver = false, isLast = request.op == CLDuelRequestData.WATCH;
        send();

        void send() => CLHttpServerRequest.requestDuel(request, reply =>
        {
            // Some other server may answer as well, but doesn't know who asks.
            if (reply.playerId == "")
                fail();
            else
                end(reply);
        }, _ => fail());

        // A request or its answer may get lost: only the second time is that told.
        void fail()
        {
            if (isLast || isOver || _isDisposed)
            {
                end(new CLDuelResponseData { result = UNREACHABLE, playerId = playerId });
                return;
            }
            isLast = true;
            send();
        }

        // A fault in the answer's handler is told as an error of the request: that is no second answer, nor one to the next request.
        void end(CLDuelResponseData reply)
        {
            if (isOver || _isDisposed)
                return;
            isOver = true;
            _isAsking = false;
            playerId = reply.playerId;
            if (reply.result != UNREACHABLE)
                _silence = 0;
            if (isLast && hasEntered(request, reply))
                reply.result = 0;
            try
            {
                answer(reply);
            }
            finally
            {
                if (_waiting.TryDequeue(out Action? next))
                    next();
            }
        }
    }

    /// <summary>The first request gave the place, and only its answer was lost.</summary>
    private static bool hasEntered(CLDuelRequestData request, CLDuelResponseData reply) =>
        reply is { result: CLDuelResponseData.ALREADY_IN_ROOM, room: { } room }
        && (request.op == CLDuelRequestData.CREATE ? room.ownerId == reply.playerId && room.players.Length == 1 : room.id == request.roomId);

    // ---- what happens in the room ----

    public void listenJoinRoomEvent(Action<DuelPlayerInfo> listener) => _joined = listener;

    /// <summary>Also called for this player, when the place is lost: after a long silence, or because the service began anew.</summary>
    public void listenLeaveRoomEvent(Action<string> listener) => _left = listener;

    public void listenChangePlayerNetworkState(Action<DuelPlayerInfo> listener) => _networkChanged = listener;

    public void listenChangeCustomPlayerProfile(Action<DuelPlayerInfo> listener) => _profileChanged = listener;

    public void listenChangeCustomPlayerStatus(Action<DuelPlayerInfo> listener) => _statusChanged = listener;

    public void listenRecvFromClient(Action<DuelMessage> listener) => _received = listener;

    /// <summary>The owner has sent everybody out; leaving is told as well.</summary>
    public void listenDismissRoomEvent(Action listener) => _dismissed = listener;

    /// <summary>Told again and again: whether the service answers. One lost request says nothing yet.</summary>
    public void listenUpate(Action<bool> listener) => _updated = listener;

    public void update(int delay)
    {
        if (!_isInside)
            return;
        _untilWatch -= delay;
        _silence += Math.Min(delay, _longestFrame);
        if (_silence >= LOST_AFTER)
        {
            _isInside = false;
            _left?.Invoke(playerId);
            return;
        }
        if (_silence >= _offlineAfter)
            _updated?.Invoke(false);
        if (_isAsking || _untilWatch > 0)
            return;
        _untilWatch = _watchInterval;
        ask(new CLDuelRequestData { op = CLDuelRequestData.WATCH, profile = _profile }, reply =>
        {
            if (!_isInside || reply.result == UNREACHABLE)
                return;
            _updated?.Invoke(true);
            foreach (DuelMessage message in reply.messages)
                _received?.Invoke(message);
            if (reply.room != null)
            {
                compare(roomInfo!, roomInfo = reply.room);
                return;
            }
            _isInside = false;
            if (reply.result == CLDuelResponseData.ROOM_DISMISSED)
                _dismissed?.Invoke();
            _left?.Invoke(playerId);
        });
    }

    private void compare(DuelRoomInfo before, DuelRoomInfo now)
    {
        foreach (DuelPlayerInfo player in before.players)
            if (find(now, player.id) == null)
                _left?.Invoke(player.id);
        foreach (DuelPlayerInfo player in now.players)
        {
            if (player.id == playerId)
                continue;
            DuelPlayerInfo? known = find(before, player.id);
            if (known == null)
                _joined?.Invoke(player);
            else if (known.isOnline != player.isOnline)
                _networkChanged?.Invoke(player);
            if (known != null && known.status != player.status)
                _statusChanged?.Invoke(player);
            if (known != null && known.profile != player.profile)
                _profileChanged?.Invoke(player);
        }
    }

    /// <summary>The game ends: the others learn at once that nobody will come back, and here nobody listens any more.</summary>
    public void dispose()
    {
        bool wasInside = _isInside;
        (_isInside, _isDisposed) = (false, true);
        _waiting.Clear();
        if (!wasInside || CLHttpServerRequest.requestDuel(makeFarewell(CLDuelRequestData.LEAVE), static _ => { }, static _ => { }) is not { } request)
            return;
        for (long end = Ctrl.getTimer() + _farewell; !request.isDone() && Ctrl.getTimer() < end;)
            Thread.Sleep(1);
    }

    private static DuelPlayerInfo? find(DuelRoomInfo room, string id) => Array.Find(room.players, player => player.id == id);
}
