namespace TarloData;

[SysEventData(10060)]
public partial class EventPvpReadyData;
