namespace TarloData;

/// <summary>The service answered the request to create a room.</summary>
[SysEventData(10063)]
public partial class EventPvpCreateRoomResultData
{
    public ResultInfo result;
}
