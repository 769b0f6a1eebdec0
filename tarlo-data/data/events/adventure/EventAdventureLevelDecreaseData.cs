namespace TarloData;

/// <summary>The player lowers an area's exploration level.</summary>
[SysEventData(10132)]
public partial class EventAdventureLevelDecreaseData
{
    public int areaId;
}
