namespace TarloData;

/// <summary>A player's phase-1 profile arrived.</summary>
[SysEventData(10139)]
public partial class EventPvpPlayerCustomProfileSpriteData
{
    public string senderId = "";
}
