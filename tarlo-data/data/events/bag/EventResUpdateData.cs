namespace TarloData;

/// <summary>The bag's resources changed.</summary>
[SysEventData(10062)]
public partial class EventResUpdateData;
