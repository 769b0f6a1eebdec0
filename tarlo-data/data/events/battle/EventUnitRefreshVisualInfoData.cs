using Battle;

namespace TarloData;

/// <summary>The coma mark and element of some units may have changed.</summary>
[SysEventData(10095)]
public partial class EventUnitRefreshVisualInfoData
{
    public UnitRefreshVisualInfoMsg? evtMsg;
}
