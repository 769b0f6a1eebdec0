namespace TarloData;

/// <summary>The running auto-run has finished.</summary>
[SysEventData(10137)]
public partial class EventAdventureGameLevelingFinishData;
