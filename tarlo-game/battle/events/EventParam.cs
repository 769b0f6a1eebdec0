namespace Battle;

/// <summary>What an event of the battle carries; most carry nothing.</summary>
public class EventParam : BaseSerialData
{
    /// <summary>One of <see cref="EnumEventKey"/>.</summary>
    public int eventKey;
}

public sealed class EventUnitOnDeadParam : EventParam
{
    public long deadUnitSerialID;
}

public sealed class EventSwitchBattleUnitParam : EventParam
{
    public BattleUnit? unit;
}

public sealed class EventUnitLogicExecuteFinishParam : EventParam;
