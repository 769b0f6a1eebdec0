namespace TarloData;

/// <summary>The player's adventure level has gone up.</summary>
[SysEventData(10068)]
public partial class EventAdventureLevelChangeData;
