namespace TarloData;

/// <summary>The difficulty (challenge) of a place changes.</summary>
[SysEventData(10121)]
public partial class EventAdventureHardData
{
    public int placeId;
    public int hard;
}
