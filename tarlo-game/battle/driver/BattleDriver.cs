namespace Battle;

/// <summary>
/// One battle. Whoever acts, the whole action is computed at once and handed to the screen as messages; the battle goes on when
/// the screen calls back. Nothing runs on a timer in between.
/// </summary>
public sealed class BattleDriver
{
    /// <summary>The middle column of a row.</summary>
    public const int centerColNum = 3;

    /// <summary>Writes what happens to the log.</summary>
    public static bool openLog;

    /// <summary>One of <see cref="EnumBattleModeType"/>.</summary>
    public readonly int mode;
    public readonly IModeAdapter? modeAdapter;
    public readonly TurnQueueManager turnMgr = new();

    /// <summary>Every unit, the fallen too: in a duel by battle id, so that both sides go the same way, else in the order in which they came.</summary>
    public readonly SerialMap<BattleUnit> units = new();

    public readonly LifeTaken lifeTaken = new();

    internal readonly EventCenter eventCenter = new();

    public readonly SQueue<BattleOperateMsg> msgQueue = new();

    private int _finishListener, _moveListener;
    private bool _isReady;
    /// <summary>The opponent's game has sent what can't be: nothing of it counts any more.</summary>
    internal bool hasPeerFailed { get; private set; }

    public BattleDriver(int mode)
    {
        this.mode = mode;
        BattleSystemUtils.setBattleMode(mode);
        modeAdapter = mode switch
        {
            EnumBattleModeType.normal => new NormalModeAdapter(),
            EnumBattleModeType.tower => new TowerModeAdapter(),
            EnumBattleModeType.pvp => new PvPModeAdapter(),
            EnumBattleModeType.guide => new GuideModeAdapter(),
            _ => null,
        };
        registeBattleEvent();
    }

    private void registeBattleEvent()
    {
        _finishListener = eventCenter.addListener(EnumEventKey.unitLogicExecuteFinish, BattleDriverEventHandle.onUnitLogicExecuteFinishEvt);
        _moveListener = eventCenter.addListener(EnumEventKey.unitMove, BattleDriverEventHandle.onUnitMoveEvt);
    }

    private void unregisteBattleEvent()
    {
        eventCenter.removeListener(_finishListener);
        eventCenter.removeListener(_moveListener);
    }

    public IBattleGUI? battleGUI { get; private set; }

    /// <summary>Rounds begun so far.</summary>
    public int round { get; private set; }

    /// <summary>Begun and not decided yet. At any other time calls from the screen change nothing.</summary>
    public bool isRunning { get; private set; }

    public void bindHandle() => BattleDriverHandle.bindBattleDriver(this);

    public void unbindHandle() => BattleDriverHandle.unbindBattleDriver();

    // ---- life ----

    /// <summary>Builds both sides. False, with an error line, if one of them can't fight.</summary>
    public bool battleUnitsInit(IBattleGUI gui)
    {
        units.clear();
        lifeTaken.clear();
        battleGUI = gui;
        _isReady = modeAdapter?.checkData() == true;
        if (!_isReady)
            return false;
        addUnits(modeAdapter!.buildPlayerUnitsObj());
        addUnits(modeAdapter.buildMonsterUnitObj());
        BattleUnitHandle.unitsRefreshCoor(BattleDriverHandle.getStillAliveUnitsSplitRow(EnumUnitFaction.monster));
        _isReady = hasSide(EnumUnitFaction.player) && hasSide(EnumUnitFaction.monster);
        if (!_isReady)
            Ctrl.errorLog("[BattleDriver.battleUnitsInit] 缺少战斗单位 模式:" + mode);
        return _isReady;
    }

    private static bool hasSide(int faction) => !BattleDriverHandle.getStillAliveUnitsWithFaction(faction).isEmpty();

    private void addUnits(SList<BattleUnit> added)
    {
        units.addAll(added);
        if (mode == EnumBattleModeType.pvp)
            units.sort((a, b) => a.dyUnitData.vimSaveSerialID.CompareTo(b.dyUnitData.vimSaveSerialID));
    }

    /// <summary>Replacements come in between two rounds of a duel.</summary>
    internal void supplyBattleUnitsInit()
    {
        if (modeAdapter is not PvPModeAdapter duel)
            return;
        var present = new SList<long>();
        foreach (BattleUnit unit in units)
            if (unit.isAlive)
                present.add(unit.dyUnitData.vimSaveSerialID);
        addUnits(duel.buildSupplyPlayerUnitsObj(present));
        BattleUnitHandle.unitsRefreshCoor(BattleDriverHandle.getStillAliveUnitsSplitRow(EnumUnitFaction.player));
        addUnits(duel.buildSupplyMonsterUnitObj(present));
        BattleUnitHandle.unitsRefreshCoor(BattleDriverHandle.getStillAliveUnitsSplitRow(EnumUnitFaction.monster));
    }

    public void battleStart(BattleBeforeInfo battleBeforeInfo)
    {
        if (!_isReady)
            return;
        foreach (BattleUnit unit in units)
        {
            if (unit.dyUnitData.faction == EnumUnitFaction.monster)
                foreach (int ability in battleBeforeInfo.monsterAddOnAbilityList)
                    unit.addAbilityObj(ability);
            unit.dyUnitData.isOnceFirst = unit.dyUnitData.faction == battleBeforeInfo.sneakFaction;
        }
        isRunning = true;
        enterNextRound();
    }

    /// <summary>The screen has played what came before the battle.</summary>
    public void battleStartConfirm() { }

    /// <summary>Empties the battle; the next room starts again at <see cref="battleUnitsInit"/>.</summary>
    public void destoryBattle()
    {
        isRunning = _isReady = false;
        round = 0;
        battleGUI = null;
        msgQueue.clear();
        foreach (BattleUnit unit in units)
            unit.destory();
        units.clear();
        turnMgr.clear();
    }

    public void dispose()
    {
        destoryBattle();
        unregisteBattleEvent();
        BattleSystemUtils.resetBattleMode();
    }

    // ---- rounds ----

    public void enterNextRound()
    {
        if (!isRunning)
            return;
        if (openLog)
            Ctrl.log("##LOG##------------------------进入到第 " + round + " 回合------------------------");
        SList<BattleUnit> alive = BattleDriverHandle.getStillAliveUnits(units);
        SList<BattleUnit> order = modeAdapter!.calcShotSequence(alive);
        turnMgr.turnStart(round, alive, order);
        var ids = new SList<long>(order.size());
        foreach (BattleUnit unit in order)
            ids.add(unit.serialID);
        battleGUI?.onRoundBegin(round++, ids);
    }

    internal void roundEnd()
    {
        foreach (BattleUnit unit in BattleDriverHandle.getStillAliveUnits(units))
            unit.roundEnd();
        modeAdapter!.onRoundEnd();
        battleGUI?.onRoundEnd(round);
    }

    internal void battleEnd(int result)
    {
        isRunning = false;
        modeAdapter!.onBattleEnd(result);
        if (mode != EnumBattleModeType.pvp)
        {
            var evt = EventRefreshRoomData.create();
            evt.state = result == EnumBattleResultState.win ? EnumAdventureRoomState.pass : EnumAdventureRoomState.notpass;
            evt.mode = mode;
            evt.dispatch();
        }
        battleGUI?.onBattleEnd(result);
    }

    // ---- operations ----

    /// <summary>Hands the messages of an action to the screen.</summary>
    internal void sendOperateMsg() => battleGUI?.onReceiveOperateMsg(msgQueue);

    /// <summary>The player has chosen for the unit whose turn it is.</summary>
    public void onUnitOperateFinish(UnitOperateData operate)
    {
        if (isRunning && !isWaitingForOpponent)
            turnMgr.getCurrUnit()?.onUnitOperateFinish(operate);
    }

    /// <summary>A duel's turn waits for the opponent.</summary>
    public bool isWaitingForOpponent => isRunning && mode == EnumBattleModeType.pvp
        && turnMgr.getCurrUnit() is { dyUnitData: { faction: EnumUnitFaction.monster, operateState: EnumUnitOperateStage.waitInput } };

    /// <summary>Carries out the opponent's operation. False if it isn't his turn yet: the sender keeps it and tries again.</summary>
    public bool onOpponentOperate(UnitOperateData operate)
    {
        if (!isWaitingForOpponent)
            return false;
        BattleUnit unit = turnMgr.getCurrUnit()!;
        if (unit.findMistake(operate) is not { } rule)
        {
            unit.onUnitOperateFinish(operate);
            return true;
        }
        Ctrl.warnLog("[BattleDriver.onOpponentOperate] 对手操作无效:" + rule);
        hasPeerFailed = true;
        PvpSystemUtils.breakOff("对方的操作无效，对决中断");
        return true;
    }
}
