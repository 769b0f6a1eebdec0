using TarloData;

namespace Battle;

/// <summary>Abnormal states came or went.</summary>
public class UnitAbnormalStateChangeMsg : BattleOperateMsg
{
    public SList<long> unitSerialIDs = new();
}
