using TarloEngine;

namespace Tarlo.Service.Duels;

/// <summary>
/// Rooms in which two players meet. They live in memory only, as long as somebody asks about them: who has been silent for some
/// seconds counts as offline, and later as gone.
/// </summary>
internal sealed class DuelRooms(Func<long> clock)
{
    private const int _places = 2, _offlineAfter = 6_000, _goneAfter = 30_000;
    private const int _firstCode = 100_000, _endOfCodes = 1_000_000;
    private const int _longestText = 64 * 1024;

    private readonly Lock _lock = new();
    private readonly Dictionary<string, Room> _rooms = [];
    private readonly Dictionary<string, Player> _players = [];

    public CLDuelResponseData answer(string uid, CLDuelRequestData request)
    {
        lock (_lock)
        {
            removeSilent();
            if (!_players.TryGetValue(uid, out Player? player))
                _players.Add(uid, player = new Player());
            player.lastAsked = clock();
            int result = request.op switch
            {
                CLDuelRequestData.ENTER or CLDuelRequestData.FIND => 0,
                CLDuelRequestData.CREATE => create(player, request),
                CLDuelRequestData.JOIN => join(player, request),
                CLDuelRequestData.WATCH => watch(player, request),
                CLDuelRequestData.LEAVE => leave(player),
                _ => throw new Endpoints.RefusedException(400, "unknown operation"),
            };
            Room? room = request.op == CLDuelRequestData.FIND ? _rooms.GetValueOrDefault(request.roomId ?? "") : player.room;
            if (request.op == CLDuelRequestData.FIND && room == null)
                result = CLDuelResponseData.NO_ROOM;
            return new CLDuelResponseData { result = result, playerId = player.id, room = room == null ? null : describe(room) };
        }
    }

    private int create(Player player, CLDuelRequestData request)
    {
        if (player.room != null)
            return CLDuelResponseData.ALREADY_IN_ROOM;
        string code;
        do
            code = Random.Shared.Next(_firstCode, _endOfCodes).ToString();
        while (_rooms.ContainsKey(code));
        var room = new Room(code, player, limit(request.properties));
        enter(player, room, request);
        _rooms.Add(code, room);
        return 0;
    }

    private int join(Player player, CLDuelRequestData request)
    {
        if (player.room != null)
            return CLDuelResponseData.ALREADY_IN_ROOM;
        if (!_rooms.TryGetValue(request.roomId ?? "", out Room? room))
            return CLDuelResponseData.NO_ROOM;
        if (room.players.Count >= _places)
            return CLDuelResponseData.ROOM_FULL;
        enter(player, room, request);
        return 0;
    }

    private static void enter(Player player, Room room, CLDuelRequestData request)
    {
        // The texts first: who is refused for them must be in no room.
        player.name = limit(request.name);
        player.profile = limit(request.profile);
        player.room = room;
        room.players.Add(player);
    }

    private static int watch(Player player, CLDuelRequestData request)
    {
        if (player.room == null)
            return CLDuelResponseData.NO_ROOM;
        player.profile = limit(request.profile);
        return 0;
    }

    private int leave(Player player)
    {
        if (player.room is { } room)
        {
            room.players.Remove(player);
            if (room.players.Count == 0)
                _rooms.Remove(room.id);
        }
        player.room = null;
        return 0;
    }

    private void removeSilent()
    {
        long end = clock() - _goneAfter;
        foreach ((string uid, Player player) in _players.Where(entry => entry.Value.lastAsked < end).ToArray())
        {
            leave(player);
            _players.Remove(uid);
        }
    }

    private DuelRoomInfo describe(Room room) => new()
    {
        id = room.id,
        ownerId = room.owner.id,
        properties = room.properties,
        players = [.. room.players.Select(player => new DuelPlayerInfo
        {
            id = player.id, name = player.name, profile = player.profile, isOnline = clock() - player.lastAsked < _offlineAfter,
        })],
    };

    private static string limit(string? text) =>
        text == null ? "" : text.Length <= _longestText ? text : throw new Endpoints.RefusedException(413, "text too long");

    private sealed class Player
    {
        // Who asks is known to nobody else: an identity opens a save.
        public readonly string id = Guid.NewGuid().ToString("N");
        public string name = "";
        public string profile = "";
        public long lastAsked;
        public Room? room;
    }

    private sealed class Room(string id, Player owner, string properties)
    {
        public readonly string id = id;
        public readonly Player owner = owner;
        public readonly string properties = properties;
        public readonly List<Player> players = [];
    }
}
