using TarloEngine;

namespace TarloData;

/// <summary>A guide step is passed.</summary>
[SysEventData(10105)]
public partial class EventGuideSetPassedData
{
    public int guideID;
    [Answer] public bool sysResult;
}
