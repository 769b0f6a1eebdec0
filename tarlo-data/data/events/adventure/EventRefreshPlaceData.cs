namespace TarloData;

/// <summary>Asks for the adventure places to be set up again.</summary>
[SysEventData(10003)]
public partial class EventRefreshPlaceData;
