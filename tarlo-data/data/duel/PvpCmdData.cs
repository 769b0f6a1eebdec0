using Battle;

namespace TarloData;

/// <summary>One command of a duel. Both sides carry them out in the order of their numbers.</summary>
[JsonRecord]
public partial class PvpCmdData
{
    public int proId;
    public UnitOperateData? op;
    public BattleUnitOnPlayCtrlMsg? operateMsg;
}
