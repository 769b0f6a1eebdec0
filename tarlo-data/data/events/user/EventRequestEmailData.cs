namespace TarloData;

/// <summary>New mail arrived from the cloud service.</summary>
[SysEventData(10154)]
public partial class EventRequestEmailData;
