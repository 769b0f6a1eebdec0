namespace TarloData;

/// <summary>A tower run starts.</summary>
[SysEventData(10093)]
public partial class EventInitTowerBattleData;
