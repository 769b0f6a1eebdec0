using Battle;

namespace TarloData;

[SysEventData(10136)]
public partial class EventPvpPlayerOperateFinishData
{
    public UnitOperateData? operateData;
    public BattleUnitOnPlayCtrlMsg? operateMsg;
}
