namespace TarloData;

/// <summary>One or more cells changed their timed state in this frame.</summary>
[SysEventData(10089)]
public partial class EventUpdateDispatchTimeData;
