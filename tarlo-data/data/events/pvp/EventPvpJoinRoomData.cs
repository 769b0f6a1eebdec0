namespace TarloData;

/// <summary>Asks to join the room of a typed room code.</summary>
[SysEventData(10077)]
public partial class EventPvpJoinRoomData
{
    public string roomNo = "";
    public ResultInfo result;
}
