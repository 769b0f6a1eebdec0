using TarloData;

namespace Battle;

/// <summary>A pause at the beginning or the end of a turn.</summary>
public class BattleDelayMsg : BattleOperateMsg;
