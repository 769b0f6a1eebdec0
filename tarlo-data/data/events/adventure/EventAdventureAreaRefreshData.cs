namespace TarloData;

/// <summary>The areas of the world map must be redrawn.</summary>
[SysEventData(10125)]
public partial class EventAdventureAreaRefreshData;
