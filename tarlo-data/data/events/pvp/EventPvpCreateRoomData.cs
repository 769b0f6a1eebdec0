namespace TarloData;

/// <summary>Asks to create a room.</summary>
[SysEventData(10074)]
public partial class EventPvpCreateRoomData
{
    public string roomOwner = "";
    public ResultInfo result;
}
