namespace TarloData;

/// <summary>A rewarded advertisement for energy was watched.</summary>
[SysEventData(10114)]
public partial class EventGetMoreEnergyByAdData;
