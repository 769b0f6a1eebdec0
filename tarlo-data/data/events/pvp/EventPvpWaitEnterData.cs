namespace TarloData;

/// <summary>Both players are ready.</summary>
[SysEventData(10031)]
public partial class EventPvpWaitEnterData;
