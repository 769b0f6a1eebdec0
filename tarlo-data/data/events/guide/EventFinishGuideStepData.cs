namespace TarloData;

/// <summary>A guide step finished.</summary>
[SysEventData(10103)]
public partial class EventFinishGuideStepData;
