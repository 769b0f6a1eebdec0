namespace TarloEngine;

/// <summary>What a player asks of the duel rooms. Each answer tells the room as it then is.</summary>
public class CLDuelRequestData : CLBaseRequestData
{
    /// <summary>Tells the present room.</summary>
    public const string ENTER = "enter";
    /// <summary>Tells another room, without going there.</summary>
    public const string FIND = "find";
    public const string CREATE = "create";
    public const string JOIN = "join";
    /// <summary>Tells the present room, and the room this player's profile.</summary>
    public const string WATCH = "watch";
    /// <summary>The others still get a message that comes with it.</summary>
    public const string LEAVE = "leave";
    /// <summary>The owner sends everybody out.</summary>
    public const string DISMISS = "dismiss";
    /// <summary>Tells the room this player's status.</summary>
    public const string STATUS = "status";
    /// <summary>Sends the others in the room a message, once.</summary>
    public const string SEND = "send";

    /// <summary>The room has no place for more of a name. The longest profile, six sprites with all their stones, has some 1,400 characters.</summary>
    public const int LONGEST_NAME = 20, LONGEST_PROFILE = 4096;

    public string? op;
    /// <summary>The room to find or to join.</summary>
    public string? roomId;
    public string? name;
    /// <summary>A text for the other player.</summary>
    public string? profile;
    /// <summary>A text for everybody who finds the room.</summary>
    public string? properties;
    /// <summary>A number for the other player.</summary>
    public int status;
    public string? message;
}

public class CLDuelResponseData : CLBaseResponseData
{
    public const int ALREADY_IN_ROOM = 20010, NO_ROOM = 20080, ROOM_DISMISSED = 20081, NOT_OWNER = 20082, ROOM_FULL = 20101, TOO_MANY_ROOMS = 20102;

    /// <summary>0 is success.</summary>
    public int result;
    /// <summary>By this the others know who asked.</summary>
    public string playerId = "";
    public DuelRoomInfo? room;
    /// <summary>What has come since the last look into the room.</summary>
    public DuelMessage[] messages = [];
}

public class DuelMessage
{
    public string senderId = "";
    public string text = "";
}

public class DuelRoomInfo
{
    /// <summary>The code that players tell each other.</summary>
    public string id = "";
    public string ownerId = "";
    public string properties = "";
    public DuelPlayerInfo[] players = [];
}

public class DuelPlayerInfo
{
    public string id = "";
    public string name = "";
    public string profile = "";
    public int status;
    public bool isOnline;
}
