namespace TarloData;

/// <summary>The normal or guide run ends.</summary>
[SysEventData(10075)]
public partial class EventExitAdventureData
{
    public bool result;
}
