using Battle;

namespace TarloData;

/// <summary>A player's operation in a duel has been played. Nothing sends it.</summary>
[SysEventData(10136)]
public partial class EventPvpPlayerOperateFinishData
{
    public UnitOperateData? operateData;
    public BattleUnitOnPlayCtrlMsg? operateMsg;
}
