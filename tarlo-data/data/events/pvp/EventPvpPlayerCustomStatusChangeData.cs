namespace TarloData;

[SysEventData(10046, name = "PvpPlayerCustomStatusChange")]
public partial class EventPvpPlayerCustomStatusChangeData
{
    public string senderId = "";
    public int status;
}
