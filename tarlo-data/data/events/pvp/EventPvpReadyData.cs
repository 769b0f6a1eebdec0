namespace TarloData;

/// <summary>A player is ready for the duel. Nothing sends it.</summary>
[SysEventData(10060)]
public partial class EventPvpReadyData;
