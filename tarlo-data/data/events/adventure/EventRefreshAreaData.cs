namespace TarloData;

/// <summary>The areas are drawn anew. Nothing sends it.</summary>
[SysEventData(10065)]
public partial class EventRefreshAreaData;
