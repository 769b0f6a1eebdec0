using TarloData;

namespace Battle;

/// <summary>The player chooses for this unit.</summary>
[JsonRecord]
public partial class BattleUnitOnPlayCtrlMsg : BattleOperateMsg
{
    public long unitSerialID;
    public OperateBtnInfos? functionBtnInfos;
    public OperateBtnInfos? skillBtnInfos;
}
