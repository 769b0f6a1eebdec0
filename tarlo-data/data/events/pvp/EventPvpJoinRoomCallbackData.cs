namespace TarloData;

/// <summary>A second player is in the room.</summary>
[SysEventData(10138)]
public partial class EventPvpJoinRoomCallbackData
{
    public string joinPlayerId = "";
}
