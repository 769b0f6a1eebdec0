namespace TarloData;

/// <summary>A place is switched to a super adventure after a rewarded advertisement.</summary>
[SysEventData(10118)]
public partial class EventSuperAdventureByAdData
{
    public int placeID;
}
