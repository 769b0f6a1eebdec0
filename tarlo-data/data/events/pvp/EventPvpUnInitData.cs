namespace TarloData;

/// <summary>The local player has left the room.</summary>
[SysEventData(10084)]
public partial class EventPvpUnInitData;
