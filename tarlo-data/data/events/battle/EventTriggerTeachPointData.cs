namespace TarloData;

/// <summary>Teaching points that the player has not met yet came up in a battle.</summary>
[SysEventData(10123)]
public partial class EventTriggerTeachPointData
{
    public SList<int>? teachPointList;
}
