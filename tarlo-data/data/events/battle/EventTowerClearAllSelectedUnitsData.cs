namespace TarloData;

/// <summary>Take every sprite off the current tower placement.</summary>
[SysEventData(10059)]
public partial class EventTowerClearAllSelectedUnitsData;
