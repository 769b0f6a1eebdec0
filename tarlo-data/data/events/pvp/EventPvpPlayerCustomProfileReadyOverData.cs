namespace TarloData;

/// <summary>A player's phase-3 profile arrived.</summary>
[SysEventData(10148)]
public partial class EventPvpPlayerCustomProfileReadyOverData
{
    public string senderId = "";
}
