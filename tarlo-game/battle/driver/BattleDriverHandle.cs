namespace Battle;

/// <summary>The door to the running battle; there is only one at a time.</summary>
public static partial class BattleDriverHandle
{
    private static BattleDriver? _battleDriver;

    public static void bindBattleDriver(BattleDriver driver) => _battleDriver = driver;
    public static void unbindBattleDriver() => _battleDriver = null;
    public static BattleDriver? getBattleDriver() => _battleDriver;

    public static void enterNextRound() => _battleDriver?.enterNextRound();

    // ---- messages ----

    internal static void addMsgList(BattleOperateMsg msg) => _battleDriver!.msgQueue.add(msg);

    internal static void resetMsgList() => _battleDriver!.msgQueue.clear();

    /// <summary>Queues a pause before or after an action.</summary>
    /// <param name="stage">One of <see cref="EnumUnitStageType"/>.</param>
    internal static void addDelay(int stage, int milliseconds) => addMsgList(new BattleDelayMsg { operateType = stage, duration = getTime(milliseconds) });

    /// <summary>An action is complete: its messages go to the screen.</summary>
    internal static void dispatchFinishEvent() => _battleDriver!.sendOperateMsg();

    /// <summary>A configured time at the speed that the player has chosen.</summary>
    public static int getTime(int milliseconds) => BattleSystemUtils.isBattleSpeedUp() ? (int)(milliseconds / GConstant.battleSpeedRate) : milliseconds;

    // ---- turns ----

    /// <summary>Lets a unit act. In the tutorial a step that is due comes first; the screen goes on after it.</summary>
    internal static void switchBattleUnit(BattleUnit unit)
    {
        _battleDriver!.battleGUI?.switchBattleUnit(unit.dyUnitData);
        if (!BattleSystemUtils.isGuideMode() || !GuideSystemUtils.checkHeadListAnyGuidable())
            unit.onEnterWaitInputState();
    }

    /// <summary>The field has changed: the monsters look at their plans again.</summary>
    internal static void refreshAllMonsterAIOperate() => _battleDriver!.turnMgr.simulationAIOperate(getStillAliveUnits(_battleDriver.units), false);
}
