using Battle;

namespace TarloData;

/// <summary>Buffs of some units changed.</summary>
[SysEventData(10010)]
public partial class EventBattleUnitBuffChangeData
{
    public UnitBuffStateChangeMsg? evtMsg;
}
