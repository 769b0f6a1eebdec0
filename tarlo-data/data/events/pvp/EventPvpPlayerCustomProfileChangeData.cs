namespace TarloData;

/// <summary>A player's profile in the room changed. Nothing sends it.</summary>
[SysEventData(10080)]
public partial class EventPvpPlayerCustomProfileChangeData
{
    public string senderId = "";
}
