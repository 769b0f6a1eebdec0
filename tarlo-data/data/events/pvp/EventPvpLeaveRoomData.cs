namespace TarloData;

/// <summary>Asks the PvP system to leave the current room.</summary>
[SysEventData(10006)]
public partial class EventPvpLeaveRoomData
{
    public string leavePlayerId = "";
    public ResultInfo result;
}
