namespace TarloData;

/// <summary>The opponent has left the running battle.</summary>
[SysEventData(10157)]
public partial class EventPvpPlayerExitBattleData;
