namespace TarloData;

/// <summary>New auto-run offers are drawn.</summary>
[SysEventData(10133)]
public partial class EventRefreshAdventureGameLevelingData;
