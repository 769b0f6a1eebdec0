using TarloData;

namespace Battle;

/// <summary>Buffs came or went.</summary>
public class UnitBuffStateChangeMsg : BattleOperateMsg
{
    public const int ADDED = 1, REMOVED = 2;

    public SList<long> unitSerialIDs = new();
    /// <summary><see cref="ADDED"/> or <see cref="REMOVED"/>.</summary>
    public int changeType;
}
