namespace TarloData;

/// <summary>A round ended.</summary>
[SysEventData(10033)]
public partial class EventBattleRoundEndData;
