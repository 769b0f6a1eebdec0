using TarloData;

namespace Battle;

/// <summary>A move, a rest or a skill.</summary>
public class UnitExecCmdMsg : BattleOperateMsg
{
    /// <summary>One of <see cref="EnumUnitOperate"/>.</summary>
    public int execCmdType;
    public long unitSerialID;
    /// <summary>A move: every unit of the side, by serial id.</summary>
    public SMap<long, BattleSkillSpecialMoveData>? moveDatas;
    /// <summary>Units that step aside for it.</summary>
    public SList<long> floatUnitSerialIDs = new();
    /// <summary>Rows from the old place to the new one.</summary>
    public int dir;
    public SpellSkillCmdResultData? skillCmdData;
    public RestCmdResultData? restCmdData;
}
