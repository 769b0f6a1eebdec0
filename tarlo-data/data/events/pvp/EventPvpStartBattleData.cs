namespace TarloData;

/// <summary>The PvP battle starts.</summary>
[SysEventData(10029)]
public partial class EventPvpStartBattleData;
