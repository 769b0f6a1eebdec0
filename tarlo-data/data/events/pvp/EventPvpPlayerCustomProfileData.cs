namespace TarloData;

/// <summary>Asks to publish the local player's custom profile.</summary>
[SysEventData(10019)]
public partial class EventPvpPlayerCustomProfileData
{
    public string profile = "";
    public ResultInfo result;
}
