namespace TarloData;

/// <summary>A player left the room.</summary>
[SysEventData(10094)]
public partial class EventPvpLeaveRoomResultData
{
    public string leavePlayerId = "";
    public int pvpState;
    public ResultInfo result;
}
