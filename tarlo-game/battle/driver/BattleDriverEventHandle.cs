namespace Battle;

/// <summary>What units tell the battle.</summary>
internal static class BattleDriverEventHandle
{
    /// <summary>An action is complete: its messages go to the screen.</summary>
    public static void dispatchFinishEvent() => BattleDriverHandle.getBattleDriver()!.sendOperateMsg();

    /// <summary>Units have changed their rows: the monsters look at their plans again.</summary>
    public static void dispatchUnitMoveEvent() => BattleDriverHandle.refreshAllMonsterAIOperate();
}
