namespace TarloData;

/// <summary>A player's phase-2 (ready) profile arrived.</summary>
[SysEventData(10140)]
public partial class EventPvpPlayerCustomProfileReadyData
{
    public string senderId = "";
}
