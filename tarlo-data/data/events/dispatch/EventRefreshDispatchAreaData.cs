namespace TarloData;

/// <summary>A new dispatch grid is generated.</summary>
[SysEventData(10066)]
public partial class EventRefreshDispatchAreaData;
