namespace TarloData;

/// <summary>A place was chosen for a challenge. Nothing sends it.</summary>
[SysEventData(10122)]
public partial class EventAdventureChallengeData
{
    public int placeId;
}
