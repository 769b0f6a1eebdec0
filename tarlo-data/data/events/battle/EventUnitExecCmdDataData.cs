using Battle;

namespace TarloData;

/// <summary>A unit's move, rest or skill is to be shown.</summary>
[SysEventData(10076)]
public partial class EventUnitExecCmdDataData
{
    public UnitExecCmdMsg? evtMsg;
}
