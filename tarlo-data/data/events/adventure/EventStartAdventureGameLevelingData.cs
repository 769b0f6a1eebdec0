namespace TarloData;

/// <summary>The player starts the auto-run of a place.</summary>
[SysEventData(10134)]
public partial class EventStartAdventureGameLevelingData
{
    public int placeID;
}
