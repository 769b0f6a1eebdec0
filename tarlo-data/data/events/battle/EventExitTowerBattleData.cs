namespace TarloData;

/// <summary>The tower run is over and the battle screen is to close.</summary>
[SysEventData(10018)]
public partial class EventExitTowerBattleData;
