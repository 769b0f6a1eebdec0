using TarloData;

namespace Battle;

/// <summary>A skill moves units to another row.</summary>
public class BattleBeSkillEffectMsg : BattleOperateMsg
{
    public int specialType;
    public SList<long> floatUnitSerialIDs = new();
    public SMap<long, BattleSkillSpecialMoveData>? moveDatas;
}
