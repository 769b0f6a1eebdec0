namespace TarloData;

/// <summary>A rewarded advertisement for gold was watched.</summary>
[SysEventData(10113)]
public partial class EventGetMoreGoldByAdData;
