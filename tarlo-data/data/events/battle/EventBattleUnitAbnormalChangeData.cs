using Battle;

namespace TarloData;

/// <summary>Abnormal states of some units changed.</summary>
[SysEventData(10023)]
public partial class EventBattleUnitAbnormalChangeData
{
    public UnitAbnormalStateChangeMsg? evtMsg;
}
