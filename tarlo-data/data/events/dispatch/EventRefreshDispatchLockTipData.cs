namespace TarloData;

/// <summary>The player has opened the newly unlocked dispatch grid.</summary>
[SysEventData(10131)]
public partial class EventRefreshDispatchLockTipData;
