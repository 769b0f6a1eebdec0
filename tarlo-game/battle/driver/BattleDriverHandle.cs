namespace Battle;

/// <summary>The door to the running battle; there is only one at a time.</summary>
public static partial class BattleDriverHandle
{
    private static BattleDriver? _battleDriver;

    public static void bindBattleDriver(BattleDriver driver) => _battleDriver = driver;
    public static void unbindBattleDriver() => _battleDriver = null;
    public static BattleDriver? getBattleDriver() => _battleDriver;

    public static void enterNextRound() => _battleDriver?.enterNextRound();
    internal static void roundEnd() => _battleDriver?.roundEnd();
    internal static void battleEnd(int res) => _battleDriver?.battleEnd(res);
    internal static void supplyBattleUnitsInit() => _battleDriver?.supplyBattleUnitsInit();

    /// <summary>One of <see cref="EnumBattleResultState"/>.</summary>
    public static int getBattleResult() => _battleDriver!.modeAdapter!.getBattleResult(_battleDriver.units);

    // ---- times, at the speed that the player has chosen ----

    public static int beforeActiontime => getTime(GConstant.beforeActiontime);
    public static int afterActiontime => getTime(GConstant.afterActiontime);
    public static int insertCloseuptime => getTime(GConstant.insertCloseuptime);

    /// <summary>A configured time in milliseconds.</summary>
    public static int getTime(int milliseconds) => (int)(milliseconds / BattleSystemUtils.getBattleSpeed());

    // ---- messages ----

    internal static void addMsgList(BattleOperateMsg msg) => _battleDriver!.msgQueue.add(msg);

    internal static void resetMsgList() => _battleDriver!.msgQueue.clear();

    internal static void addMsgAboutDelayTimeBeforeMonsterAction() =>
        addMsgList(new BattleDelayMsg { operateType = EnumUnitStageType.delay, duration = beforeActiontime });

    /// <summary>Asks the player what a unit shall do.</summary>
    internal static void addMsgAboutPlayerCtrlTime(BattleUnit unit, OperateBtnInfos functionBtnInfos, OperateBtnInfos skillBtnInfos) => addMsgList(new BattleUnitOnPlayCtrlMsg
    {
        operateType = EnumUnitStageType.playCtrl, unitSerialID = unit.serialID, functionBtnInfos = functionBtnInfos, skillBtnInfos = skillBtnInfos,
    });

    internal static void addMsgAboutInsertPortrait(BattleUnit unit, int skillConfigID) => addMsgList(new BattleInsertPortraitMsg
    {
        operateType = EnumUnitStageType.insertPortrait, unitSerialID = unit.serialID, skillConfigID = skillConfigID, duration = insertCloseuptime,
    });

    internal static void addMsgAboutDelayTimeAfterMonsterAction() =>
        addMsgList(new BattleDelayMsg { operateType = EnumUnitStageType.afterDelay, duration = afterActiontime });

    // ---- turns ----

    /// <summary>Lets a unit act. In the tutorial a step that is due comes first; the screen goes on after it.</summary>
    internal static void switchBattleUnit(BattleUnit unit)
    {
        _battleDriver!.battleGUI?.switchBattleUnit(unit.dyUnitData);
        if (getCurMode() != EnumBattleModeType.guide || !GuideSystemUtils.checkHeadListAnyGuidable())
            unit.onEnterWaitInputState();
    }

    /// <summary>The field has changed: the monsters look at their plans again.</summary>
    internal static void refreshAllMonsterAIOperate() => _battleDriver!.turnMgr.simulationAIOperate(getStillAliveUnits(_battleDriver.units), false);
}
