namespace TarloData;

/// <summary>The service answered the request to join.</summary>
[SysEventData(10083)]
public partial class EventPvpJoinRoomResultData
{
    public string joinPlayerId = "";
    public ResultInfo result;
}
