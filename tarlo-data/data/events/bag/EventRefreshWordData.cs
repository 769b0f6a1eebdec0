namespace TarloData;

/// <summary>A text refresh.</summary>
[SysEventData(10028)]
public partial class EventRefreshWordData;
