namespace TarloData;

/// <summary>The player has confirmed leaving a run.</summary>
[SysEventData(10097)]
public partial class EventClickExitAdventureBtnData;
