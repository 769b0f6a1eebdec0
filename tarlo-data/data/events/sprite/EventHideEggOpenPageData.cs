namespace TarloData;

/// <summary>The egg-open board was closed.</summary>
[SysEventData(10120)]
public partial class EventHideEggOpenPageData;
