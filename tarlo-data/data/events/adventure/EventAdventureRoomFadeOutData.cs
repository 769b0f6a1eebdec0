namespace TarloData;

/// <summary>The team walks out of the current room.</summary>
[SysEventData(10036)]
public partial class EventAdventureRoomFadeOutData;
