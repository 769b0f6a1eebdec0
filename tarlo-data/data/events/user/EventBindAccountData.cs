namespace TarloData;

/// <summary>The save was just bound to a platform account.</summary>
[SysEventData(10155)]
public partial class EventBindAccountData;
