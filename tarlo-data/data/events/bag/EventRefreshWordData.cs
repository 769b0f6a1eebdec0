namespace TarloData;

/// <summary>A text refresh. Nothing sends it.</summary>
[SysEventData(10028)]
public partial class EventRefreshWordData;
