namespace TarloData;

/// <summary>The player sets or clears the sprite or stone whose drop chance an area should raise (the wished-for drop).</summary>
[SysEventData(10108)]
public partial class EventAdventureAreaHopeData
{
    public int areaId;
    public int type;
    public int id;
}
