namespace TarloData;

/// <summary>The tower placement is complete.</summary>
[SysEventData(10071)]
public partial class EventSelectTowerSpritesFinishData;
