using Battle;

namespace TarloData;

/// <summary>The local player chose an operation in a PvP battle.</summary>
[SysEventData(10011)]
public partial class EventPvpPlayerOperateData
{
    public UnitOperateData? operateData;
    public BattleUnitOnPlayCtrlMsg? operateMsg;
}
