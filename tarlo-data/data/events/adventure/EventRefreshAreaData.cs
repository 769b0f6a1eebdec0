namespace TarloData;

[SysEventData(10065)]
public partial class EventRefreshAreaData;
