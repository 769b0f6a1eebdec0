namespace TarloData;

/// <summary>Asks the PvP system to initialise the online-battle service.</summary>
[SysEventData(10069)]
public partial class EventPvpInitData;
