using System.Globalization;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using TarloEngine;

namespace Tarlo.Service.Duels;

/// <summary>
/// Rooms in which two players meet. They live in memory only, as long as somebody asks about them: who has been silent for some
/// seconds counts as offline, and later as gone.
/// </summary>
internal sealed class DuelRooms(Func<long> timer)
{
    private const int _places = 2, _offlineAfter = 6_000, _goneAfter = 30_000;
    private const int _firstCode = 100_000, _endOfCodes = 1_000_000;

    /// <summary>What strangers can fill a player's memory with: the texts of a room, and the rooms that one machine opens.</summary>
    private const int _longestNote = 200, _mostMessages = 16, _mostRooms = 1000;

    private readonly Lock _lock = new();
    private readonly Dictionary<string, Room> _rooms = [];
    private readonly Dictionary<string, Player> _players = [];

    /// <param name="machine">Where the request comes from.</param>
    public CLDuelResponseData answer(string uid, IPAddress? machine, CLDuelRequestData request)
    {
        lock (_lock)
        {
            removeSilent();
            // Always the same, also after a long silence or a restart of the service: by it a game knows its own place. But nobody learns
            // from it who asks, and so could ask for him.
            string id = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes("duel " + uid)))[..32];
            Player player = _players.GetValueOrDefault(id) ?? new Player(id);
            player.lastAsked = timer();
            int result = request.op switch
            {
                CLDuelRequestData.ENTER or CLDuelRequestData.FIND => 0,
                CLDuelRequestData.CREATE => create(player, machine, request),
                CLDuelRequestData.JOIN => join(player, request),
                CLDuelRequestData.WATCH => watch(player, request),
                CLDuelRequestData.LEAVE => sayFarewell(player, request),
                CLDuelRequestData.DISMISS => dismiss(player),
                CLDuelRequestData.STATUS => setStatus(player, request),
                CLDuelRequestData.SEND => send(player, request),
                _ => throw new Endpoints.RefusedException(400, "unknown operation"),
            };
            if (player.room != null || player.wasSentOut)
                _players[id] = player;
            else
                _players.Remove(id);
            Room? room = request.op == CLDuelRequestData.FIND ? _rooms.GetValueOrDefault(readCode(request.roomId)) : player.room;
            if (request.op == CLDuelRequestData.FIND && room == null)
                result = CLDuelResponseData.NO_ROOM;
            return new CLDuelResponseData
            {
                result = result, playerId = player.id, room = room == null ? null : describe(room),
                messages = request.op == CLDuelRequestData.WATCH ? player.takeMessages() : [],
            };
        }
    }

    private int create(Player player, IPAddress? machine, CLDuelRequestData request)
    {
        if (player.room != null)
            return CLDuelResponseData.ALREADY_IN_ROOM;
        if (_rooms.Values.Count(other => Equals(other.machine, machine)) >= _mostRooms)
            return CLDuelResponseData.TOO_MANY_ROOMS;
        string code;
        do
            code = Random.Shared.Next(_firstCode, _endOfCodes).ToString();
        while (_rooms.ContainsKey(code));
        var room = new Room(code, player, machine, limit(request.properties, _longestNote));
        enter(player, room, request);
        _rooms.Add(code, room);
        return 0;
    }

    private int join(Player player, CLDuelRequestData request)
    {
        if (player.room != null)
            return CLDuelResponseData.ALREADY_IN_ROOM;
        if (!_rooms.TryGetValue(readCode(request.roomId), out Room? room))
            return CLDuelResponseData.NO_ROOM;
        if (room.players.Count >= _places)
            return CLDuelResponseData.ROOM_FULL;
        enter(player, room, request);
        return 0;
    }

    /// <summary>The one form of a code, however it was typed. Inside an invitation it stands in brackets.</summary>
    private static string readCode(string? typed)
    {
        string text = typed ?? "";
        int start = text.IndexOf('【') + 1, end = text.IndexOf('】', start);
        return string.Concat((end < 0 ? text : text[start..end]).Select(CharUnicodeInfo.GetDecimalDigitValue).Where(static digit => digit >= 0));
    }

    private static void enter(Player player, Room room, CLDuelRequestData request)
    {
        // The texts first: who is refused for them must be in no room.
        player.name = request.name is { Length: > CLDuelRequestData.LONGEST_NAME } name ? name[..CLDuelRequestData.LONGEST_NAME] : request.name ?? "";
        player.profile = limit(request.profile, CLDuelRequestData.LONGEST_PROFILE);
        player.status = request.status;
        player.wasSentOut = false;
        player.room = room;
        room.players.Add(player);
    }

    private static int watch(Player player, CLDuelRequestData request)
    {
        if (player.room == null)
            return player.wasSentOut ? CLDuelResponseData.ROOM_DISMISSED : CLDuelResponseData.NO_ROOM;
        player.profile = limit(request.profile, CLDuelRequestData.LONGEST_PROFILE);
        return 0;
    }

    private static int setStatus(Player player, CLDuelRequestData request)
    {
        if (player.room == null)
            return CLDuelResponseData.NO_ROOM;
        player.status = request.status;
        return 0;
    }

    /// <summary>Who never looks into the room keeps only the latest messages.</summary>
    private static int send(Player player, CLDuelRequestData request)
    {
        if (player.room is not { } room)
            return CLDuelResponseData.NO_ROOM;
        var message = new DuelMessage { senderId = player.id, text = limit(request.message, _longestNote) };
        foreach (Player other in room.players)
        {
            if (other == player)
                continue;
            other.messages.Enqueue(message);
            if (other.messages.Count > _mostMessages)
                other.messages.Dequeue();
        }
        return 0;
    }

    private int sayFarewell(Player player, CLDuelRequestData request)
    {
        if (!string.IsNullOrEmpty(request.message))
            send(player, request);
        return leave(player);
    }

    private int dismiss(Player player)
    {
        if (player.room is not { } room)
            return CLDuelResponseData.NO_ROOM;
        if (room.owner != player)
            return CLDuelResponseData.NOT_OWNER;
        foreach (Player guest in room.players.ToArray())
        {
            leave(guest);
            guest.wasSentOut = guest != player;
        }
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
        player.name = player.profile = "";
        player.messages.Clear();
        return 0;
    }

    private void removeSilent()
    {
        long end = timer() - _goneAfter;
        foreach ((string id, Player player) in _players.Where(entry => entry.Value.lastAsked < end).ToArray())
        {
            leave(player);
            _players.Remove(id);
        }
    }

    private DuelRoomInfo describe(Room room) => new()
    {
        id = room.id,
        ownerId = room.owner.id,
        properties = room.properties,
        players = [.. room.players.Select(player => new DuelPlayerInfo
        {
            id = player.id, name = player.name, profile = player.profile, status = player.status, isOnline = timer() - player.lastAsked < _offlineAfter,
        })],
    };

    private static string limit(string? text, int longest) =>
        text == null ? "" : text.Length <= longest ? text : throw new Endpoints.RefusedException(413, "text too long");

    private sealed class Player(string id)
    {
        public readonly string id = id;
        public string name = "";
        public string profile = "";
        public int status;
        public long lastAsked;
        public Room? room;
        /// <summary>The last room was dismissed around this player.</summary>
        public bool wasSentOut;
        public readonly Queue<DuelMessage> messages = [];

        public DuelMessage[] takeMessages()
        {
            DuelMessage[] taken = [.. messages];
            messages.Clear();
            return taken;
        }
    }

    private sealed class Room(string id, Player owner, IPAddress? machine, string properties)
    {
        public readonly string id = id;
        public readonly Player owner = owner;
        public readonly IPAddress? machine = machine;
        public readonly string properties = properties;
        public readonly List<Player> players = [];
    }
}
