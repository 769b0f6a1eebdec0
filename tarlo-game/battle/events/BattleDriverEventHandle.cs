namespace Battle;

/// <summary>What units tell the battle, and what it does then.</summary>
public static class BattleDriverEventHandle
{
    private static EventCenter events => BattleDriverHandle.getBattleDriver()!.eventCenter;

    public static void dispatchFinishEvent() => events.dispatch(EnumEventKey.unitLogicExecuteFinish);

    public static void dispatchUnitMoveEvent() => events.dispatch(EnumEventKey.unitMove);

    public static void dispatchUnitOnDeadEvent(long serialID) =>
        events.dispatch(EnumEventKey.unitOnDead, new EventUnitOnDeadParam { eventKey = EnumEventKey.unitOnDead, deadUnitSerialID = serialID });

    /// <summary>The action's messages go to the screen.</summary>
    internal static void onUnitLogicExecuteFinishEvt() => BattleDriverHandle.getBattleDriver()!.sendOperateMsg();

    /// <summary>The monsters look at their plans again.</summary>
    internal static void onUnitMoveEvt(EventParam? param) => BattleDriverHandle.refreshAllMonsterAIOperate();
}
