namespace Battle;

/// <summary>The order of a round, and whose turn it is.</summary>
public sealed class TurnQueueManager
{
    private SList<BattleUnit> _shotSequence = new();
    /// <summary>−1 while a round is being prepared.</summary>
    private int _shotIndex;

    /// <summary>Passive abilities that act when a round starts.</summary>
    public NoParamEvent? onRoundStartEvent;

    public int round { get; private set; }

    public void turnStart(int round, SList<BattleUnit> aliveUnits, SList<BattleUnit> shotSequence)
    {
        this.round = round;
        _shotSequence = shotSequence;
        _shotIndex = -1;
        roundStart(aliveUnits);
        simulationAIOperate(aliveUnits, true);
        switchNextUnit();
    }

    private void roundStart(SList<BattleUnit> units)
    {
        onRoundStartEvent?.Invoke();
        foreach (BattleUnit unit in units)
            unit.roundStart();
    }

    /// <summary>The battle is over; the next one begins with the first round.</summary>
    internal void clear()
    {
        _shotSequence = new SList<BattleUnit>();
        _shotIndex = round = 0;
    }

    /// <summary>Lets the monsters plan. At a round's start they begin anew; in between a monster that has acted stays without a plan.</summary>
    public void simulationAIOperate(SList<BattleUnit> units, bool isForce)
    {
        foreach (BattleUnit unit in units)
        {
            if (!unit.isMonster)
                continue;
            if (isForce || !unit.isAction)
                unit.dyUnitData.AIOperate = new UnitOperateData();
            if (unit.isAction)
                unit.dyUnitData.AIOperate = unit.resetAIOperate();
        }
    }

    public BattleUnit? getCurrUnit() => getUnit(_shotIndex);
    public BattleUnit? getPreviousUnit() => getUnit(_shotIndex - 1);

    /// <summary>Who acts next in this round. Whoever can't act lets the turn pass.</summary>
    public BattleUnit? getNextUnit()
    {
        for (int i = _shotIndex + 1; i < _shotSequence.size(); i++)
            if (_shotSequence[i].isAction)
                return _shotSequence[i];
        return null;
    }

    /// <summary>How many others act in this round until the unit does: 0 acts now, −1 has had its turn.</summary>
    public int getTurnsBefore(BattleUnit unit)
    {
        for (int i = _shotIndex, turns = 0; i < _shotSequence.size(); i++)
            if (_shotSequence[i] == unit)
                return turns;
            else if (i == _shotIndex || _shotSequence[i].isAction)
                turns++;
        return -1;
    }

    /// <summary>Somebody has fallen, been knocked out or woken: another unit may come next.</summary>
    internal void markNextUnit() => getNextUnit()?.nextUnitTrigger();

    private static void resetUnitRoundData() => BattleDriverHandle.resetMsgList();

    private BattleUnit? getUnit(int index) => index >= 0 && index < _shotSequence.size() ? _shotSequence[index] : null;

    private void switchNextUnit()
    {
        _shotIndex++;
        getPreviousUnit()?.unitRoundEnd();
        resetUnitRoundData();
        BattleUnit unit = getCurrUnit()!;
        if (!unit.isAlive)
        {
            unitLogicExecuteFinish();
            return;
        }
        unit.unitRoundStart();
        markNextUnit();
        BattleDriverHandle.switchBattleUnit(unit);
    }

    /// <summary>The screen has played a unit's messages: the next one acts, the round ends, or the battle.</summary>
    public void unitLogicExecuteFinish()
    {
        if (BattleDriverHandle.getBattleDriver() is not { isRunning: true } battle || battle.turnMgr != this)
            return;
        int result = BattleDriverHandle.getBattleResult();
        if (result != EnumBattleResultState.notEnd)
        {
            getCurrUnit()?.unitRoundEnd();
            BattleDriverHandle.battleEnd(result);
        }
        else if (_shotIndex + 1 >= _shotSequence.size() || isSideOutInDuel())
        {
            getCurrUnit()?.unitRoundEnd();
            BattleDriverHandle.roundEnd();
        }
        else
            switchNextUnit();
    }

    /// <summary>The fallen side's next sprites come in at the round's end, so it ends at once.</summary>
    private bool isSideOutInDuel()
    {
        if (!BattleDriverHandle.isDuel)
            return false;
        int players = BattleDriverHandle.getStillActionUnitsWithFaction(_shotSequence, EnumUnitFaction.player).size();
        int monsters = BattleDriverHandle.getStillActionUnitsWithFaction(_shotSequence, EnumUnitFaction.monster).size();
        bool isOut = players == 0 || monsters == 0;
        if (BattleDriver.openLog)
            Ctrl.log($"PVPBUG - 回合结束 {isOut} playerActionUnits{players} monsterActionUnits{monsters}");
        return isOut;
    }
}
