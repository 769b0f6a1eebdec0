namespace TarloData;

/// <summary>A normal adventure run starts in a place.</summary>
[SysEventData(10099)]
public partial class EventInitAreaBattleData
{
    public int placeID;
}
