namespace TarloData;

/// <summary>A guide step finished. Nothing sends it.</summary>
[SysEventData(10103)]
public partial class EventFinishGuideStepData;
