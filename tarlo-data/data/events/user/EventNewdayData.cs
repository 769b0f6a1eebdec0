namespace TarloData;

/// <summary>The game clock entered a new day.</summary>
[SysEventData(10126)]
public partial class EventNewdayData;
