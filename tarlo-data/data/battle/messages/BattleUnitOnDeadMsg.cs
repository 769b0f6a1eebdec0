using TarloData;

namespace Battle;

/// <summary>Units died.</summary>
public class BattleUnitOnDeadMsg : BattleOperateMsg
{
    public SList<long> deadSerialIDs = new();
    /// <summary>Who is left of their side.</summary>
    public SList<long> aliveSerialIDs = new();
    /// <summary>A row closes its ranks.</summary>
    public bool needRefreshCoor;
}
