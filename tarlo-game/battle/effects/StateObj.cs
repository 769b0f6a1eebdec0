namespace Battle;

/// <summary>An abnormal state or an immunity that a unit has.</summary>
public sealed class StateObj(GBattleStateConfig stateConfig, BattleUnit giver, BattleUnit carrier) : BaseBuffObj(stateConfig.round, giver, carrier)
{
    public readonly GBattleStateConfig stateConfig = stateConfig;
}
