namespace TarloData;

[SysEventData(10080)]
public partial class EventPvpPlayerCustomProfileChangeData
{
    public string senderId = "";
}
