using TarloData;

namespace Battle;

/// <summary>Knock-outs and elements may have changed.</summary>
public class UnitRefreshVisualInfoMsg : BattleOperateMsg
{
    public SList<long> unitSerialIDs = new();
}
