namespace TarloData;

/// <summary>A rewarded advertisement was watched to its end.</summary>
[SysEventData(10112)]
public partial class EventAdPlayFinishData;
