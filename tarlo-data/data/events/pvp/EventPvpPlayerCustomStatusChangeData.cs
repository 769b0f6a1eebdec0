namespace TarloData;

/// <summary>A player's status in the room changed. Nothing sends it.</summary>
[SysEventData(10046, name = "PvpPlayerCustomStatusChange")]
public partial class EventPvpPlayerCustomStatusChangeData
{
    public string senderId = "";
    public int status;
}
