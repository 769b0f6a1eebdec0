namespace TarloData;

[SysEventData(10122)]
public partial class EventAdventureChallengeData
{
    public int placeId;
}
